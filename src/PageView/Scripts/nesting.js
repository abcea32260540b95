// The engine turns lists and objects into text by recursion that nothing watches: data within ten thousand others would end the game.
(function () {
  const deepest = 250, join = Array.prototype.join, stringify = JSON.stringify;
  let joined = 0;

  function check(level) {
    if (level > deepest) throw new RangeError('Too many levels');
  }

  Array.prototype.join = function (separator) {
    try {
      check(++joined);
      return join.call(this, separator);
    } finally {
      joined--;
    }
  };

  Array.prototype.flat = function (depth) {
    const result = [], most = depth === undefined ? 1 : Number(depth) || 0, open = [{ list: this, next: 0 }];
    while (open.length > 0) {
      const { list, next } = open[open.length - 1];
      if (next >= list.length) {
        open.pop();
        continue;
      }
      open[open.length - 1].next++;
      if (open.length <= most && Array.isArray(list[next])) check(open.push({ list: list[next], next: 0 }));
      else if (next in list) result.push(list[next]);
    }
    return result;
  };

  JSON.stringify = function (value, replacer, space) {
    if (value === null || typeof value != 'object') return stringify(value, replacer, space);
    const levels = new WeakMap(), names = Array.isArray(replacer) ? replacer.map(String) : null;
    return stringify(value, function (key, item) {
      if (typeof replacer == 'function') item = replacer.call(this, key, item);
      if (names && key !== '' && !Array.isArray(this) && !names.includes(key)) return undefined;
      if (item !== null && typeof item == 'object') {
        const level = (levels.get(this) || 0) + 1;
        check(level);
        levels.set(item, level);
      }
      return item;
    }, space);
  };
})
