// Sizes, places and scrolling, which the document does not know by itself. `page` asks the layout.
(function (page) {
    'use strict';
    function get(target, name, read, write) {
        Object.defineProperty(target, name, { get: read, set: write, configurable: true, enumerable: true });
    }

    // Builds the rectangle from left, top, width and height: [10, 20, 100, 50] has its right at
    // 110 and its bottom at 70.
    function rect(area) {
        return {
            x: area[0], y: area[1], left: area[0], top: area[1], width: area[2], height: area[3], right: area[0] + area[2], bottom: area[1] + area[3],
            toJSON: function () { return { x: area[0], y: area[1], width: area[2], height: area[3] }; }
        };
    }

    function options(x, y, from) {
        // Accepts both ways of calling. In the object form a missing side stays at from, so {top:
        // 300} from [40, 10] gives [40, 300]. In the number form a missing one is 0, so a lone 5
        // gives [5, 0].
        return typeof x === 'object' && x !== null ? [x.left === undefined ? from[0] : x.left, x.top === undefined ? from[1] : x.top] : [x || 0, y || 0];
    }

    var element = Element.prototype;
    // The order is that of the array from page.sizes: each name reads the entry at its own index.
    // The offsetParent getter also counts on width and height being entries 2 and 3.
    var names = ['offsetLeft', 'offsetTop', 'offsetWidth', 'offsetHeight', 'clientLeft', 'clientTop', 'clientWidth', 'clientHeight', 'scrollWidth', 'scrollHeight'];
    names.forEach(function (name, index) {
        get(element, name, function () { return page.sizes(this)[index]; });
    });
    element.getBoundingClientRect = function () { return rect(page.area(this)); };
    element.getClientRects = function () {
        var area = page.area(this);
        // One rectangle for the whole element, or none if it has neither width nor height. A line
        // of no height but some width still counts.
        return area[2] || area[3] ? [rect(area)] : [];
    };
    // The layout takes both places at once, so the setter reads the other one and passes it back
    // unchanged.
    get(element, 'scrollLeft', function () { return page.scroll(this)[0]; }, function (x) { page.scrollTo(this, x, page.scroll(this)[1]); });
    get(element, 'scrollTop', function () { return page.scroll(this)[1]; }, function (y) { page.scrollTo(this, page.scroll(this)[0], y); });
    element.scrollTo = element.scroll = function (x, y) {
        var to = options(x, y, page.scroll(this));
        page.scrollTo(this, to[0], to[1]);
    };
    element.scrollIntoView = function () { page.show(this); };
    get(element, 'offsetParent', function () {
        // An element of no size has no offset parent.
        if (!page.sizes(this)[2] && !page.sizes(this)[3])
            return null;
        // The nearest positioned ancestor, table or cell wins, and the body is the last resort.
        // The loop stops before the body, so its style is not asked for.
        for (var at = this.parentElement; at && at !== document.body; at = at.parentElement) {
            if (getComputedStyle(at).position !== 'static' || at.tagName === 'TD' || at.tagName === 'TABLE')
                return at;
        }
        return this === document.body ? null : document.body;
    });
    document.elementFromPoint = function (x, y) {
        var path = page.pathAt(x, y);
        // The path holds child indexes from the root element down: [1, 0] is the first child of
        // the root's second child, and an empty path is the root itself. A missing path is
        // returned as it is.
        return path && Array.from(path).reduce(function (at, index) { return at.children[index]; }, document.documentElement);
    };

    window.scrollTo = window.scroll = function (x, y) {
        // Null in place of an element stands for the window.
        var to = options(x, y, page.scroll(null));
        page.scrollTo(null, to[0], to[1]);
    };
    window.scrollBy = function (x, y) {
        // Sides left out count as 0 here and not as the present place: from [0, 100], {top: 50}
        // leads to [0, 150].
        var from = page.scroll(null), by = options(x, y, [0, 0]);
        page.scrollTo(null, from[0] + by[0], from[1] + by[1]);
    };
    ['scrollX', 'pageXOffset'].forEach(function (name) { get(window, name, function () { return page.scroll(null)[0]; }); });
    ['scrollY', 'pageYOffset'].forEach(function (name) { get(window, name, function () { return page.scroll(null)[1]; }); });
    get(window, 'innerWidth', function () { return page.view()[0]; });
    get(window, 'innerHeight', function () { return page.view()[1]; });
    get(window, 'devicePixelRatio', function () { return page.view()[2]; });

    // Everything counts as being in view: pages load and show their content with it.
    function Observer(callback, makeEntry) {
        // Each call answers once, by a timer, so the callback does not run inside observe. The
        // entry is made when the timer fires and measures the element as it is then. Since
        // unobserve and disconnect do nothing, an answer already under way still arrives.
        this.observe = function (target) {
            var self = this;
            setTimeout(function () { callback([makeEntry(target)], self); }, 0);
        };
        this.unobserve = this.disconnect = function () { };
        this.takeRecords = function () { return []; };
    }
    window.IntersectionObserver = function (callback) {
        // Puts the shared methods on the new object. Options such as threshold or root have no
        // effect, as they are not taken.
        Observer.call(this, callback, function (target) {
            return { target: target, isIntersecting: true, intersectionRatio: 1, boundingClientRect: target.getBoundingClientRect(), time: Date.now() };
        });
    };
    window.ResizeObserver = function (callback) {
        Observer.call(this, callback, function (target) {
            return { target: target, contentRect: target.getBoundingClientRect() };
        });
    };
})
