// Timers on the game's clock, and what else browsers offer round the document. `host` is the game's side of it.
(function (page, host) {
    'use strict';
    function offer(name, value) {
        // Defined rather than assigned, which also replaces properties that have only a getter.
        // They stay writable, so pages can put their own in place.
        Object.defineProperty(window, name, { value: value, writable: true, configurable: true });
    }

    ['self', 'top', 'parent', 'frames'].forEach(function (name) { offer(name, window); });

    // Intervals set a new timer each time, but keep the number of their first.
    var timers = new Map();
    function start(callback, delay, values, repeats) {
        // Text in place of a function is run by an indirect eval, which sees the global scope and
        // not the variables here.
        var run = typeof callback === 'function' ? callback : function () { (0, eval)(String(callback)); };
        // The timer must not fire before host.after returns, as fire needs the number in first. A
        // delay that is no number counts as 0.
        var first = host.after(+delay || 0, function fire() {
            // The next round is set before the callback runs, so clearInterval works from within
            // it. If interval 7 now waits on timer 12, stopping 7 cancels 12.
            if (repeats)
                timers.set(first, host.after(+delay || 0, fire));
            else
                timers.delete(first);
            run.apply(window, values);
        });
        timers.set(first, first);
        return first;
    }

    // Serves timeouts, intervals and frames alike, as they share one map. Unknown or finished
    // numbers cancel nothing.
    function stop(first) {
        if (timers.has(first))
            host.cancel(timers.get(first));
        timers.delete(first);
    }

    var began = Date.now();
    // Counts from the moment this script ran.
    performance.now = function () { return Date.now() - began; };
    offer('setTimeout', function (callback, delay, ...values) { return start(callback, delay, values, false); });
    offer('setInterval', function (callback, delay, ...values) { return start(callback, delay, values, true); });
    // A frame is a timer without delay, and its callback gets the time at which it runs, not that
    // of the request.
    offer('requestAnimationFrame', function (callback) { return start(function () { callback(performance.now()); }, 0, [], false); });
    offer('webkitRequestAnimationFrame', requestAnimationFrame);
    offer('queueMicrotask', function (callback) { Promise.resolve().then(callback); });
    ['clearTimeout', 'clearInterval', 'cancelAnimationFrame'].forEach(function (name) { offer(name, stop); });

    var history = { length: 1, state: null, scrollRestoration: 'auto' };
    // Only the state is remembered: neither the address nor the length changes.
    history.pushState = history.replaceState = function (state) { history.state = state; };
    history.go = function (steps) { host.go(steps | 0); };
    history.back = function () { host.go(-1); };
    history.forward = function () { };
    offer('history', history);

    offer('alert', function (text) { host.ask(String(text), false); });
    offer('confirm', function (text) { return host.ask(String(text), true); });
    offer('prompt', function () { return null; });
    offer('print', function () { });
    offer('open', function (address) {
        // The address opens in this same window, and the caller gets null instead of a new one.
        if (address)
            location.href = address;
        return null;
    });

    // Sound is the game's business. Workers and sockets would outlast every limit.
    offer('Audio', function () {
        var audio = document.createElement('audio');
        // Callers may chain on the result of play, so a settled promise is returned.
        audio.play = audio.pause = audio.load = function () { return Promise.resolve(); };
        return audio;
    });
    // Present but undefined, so a page that tests the value finds them lacking.
    ['Worker', 'WebSocket'].forEach(function (name) { offer(name, undefined); });

    // Elements are also known by their id, and forms by their name. Whatever a script declares comes first.
    var names = new Proxy(Object.getPrototypeOf(globalThis), {
        has: function (rest, name) { return name in rest || named(name) !== undefined; },
        get: function (rest, name, receiver) { return name in rest ? Reflect.get(rest, name, receiver) : named(name); },
        getOwnPropertyDescriptor: function (rest, name) {
            // The property must be reported as configurable: a proxy may not claim a fixed one
            // that its target lacks, and would throw.
            return name in rest || !named(name) ? Reflect.getOwnPropertyDescriptor(rest, name) : { value: named(name), writable: true, configurable: true };
        }
    });
    // As a prototype the proxy is asked only after the global object's own properties, which is
    // why declared variables come first.
    Object.setPrototypeOf(globalThis, names);
    Object.setPrototypeOf(window, names);

    // An id goes before a form's name. A failed search ends as undefined, which the has trap above
    // compares with.
    function named(name) {
        return typeof name === 'string' && (document.getElementById(name) || document.forms[name]) || undefined;
    }
})
