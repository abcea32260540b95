// The engine works its way through lists, objects and proxies by recursion that nothing watches: ten thousand within each other would end the game.
(function () {
  // A page may replace what everybody uses, and would get the functions that are kept from it here.
  const deepest = 150, stringify = JSON.stringify, { apply } = Reflect, Levels = WeakMap, { get, set } = WeakMap.prototype;
  let joined = 0;

  function check(level) {
    if (level > deepest) throw new RangeError('Too many levels');
  }

  for (const name of ['join', 'toLocaleString']) {
    const write = Array.prototype[name];
    Array.prototype[name] = function (...options) {
      try {
        check(++joined);
        return apply(write, this, options);
      } finally {
        joined--;
      }
    };
  }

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
    const levels = new Levels(), names = Array.isArray(replacer) ? replacer.map(String) : null;
    return stringify(value, function (key, item) {
      if (typeof replacer == 'function') item = replacer.call(this, key, item);
      if (names && key !== '' && !Array.isArray(this) && !names.includes(key)) return undefined;
      if (item !== null && typeof item == 'object') {
        const level = (apply(get, levels, [this]) || 0) + 1;
        check(level);
        apply(set, levels, [item, level]);
      }
      return item;
    }, space);
  };

  // A trap that the page doesn't set becomes one in script, where the depth of the stack is watched.
  const Unwatched = Proxy, { revocable } = Proxy, usual = Object.create(null);
  for (const name of Object.getOwnPropertyNames(Reflect)) usual[name] = Reflect[name];

  function watch(traps) {
    return Object(traps) === traps ? new Unwatched(traps, { get: (_, name) => traps[name] ?? usual[name] }) : traps;
  }

  Proxy = function (target, traps) {
    return new Unwatched(target, watch(traps));
  };
  Proxy.revocable = (target, traps) => revocable(target, watch(traps));
})
