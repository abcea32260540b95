// Where elements must behave otherwise than the document's own do.
(function (page) {
    'use strict';

    // `style` keeps every value as it was written: the document's own drops what it does not know.
    function read(element) {
        var values = new Map();
        // Semicolons within quotes or brackets do not end a declaration, so "background: url(a;b);
        // color: red" gives two lines, not three. Lines without a name before the colon are
        // skipped. A name that occurs twice keeps its first place but takes the last value.
        ((element.getAttribute('style') || '').match(/(?:"[^"]*"|'[^']*'|\([^)]*\)|[^;])+/g) || []).forEach(function (line) {
            var colon = line.indexOf(':');
            if (colon > 0)
                values.set(line.slice(0, colon).trim(), line.slice(colon + 1).trim());
        });
        return values;
    }

    // Turns script names into CSS names: backgroundColor becomes background-color, and
    // webkitTransform becomes -webkit-transform because its first letter is raised beforehand.
    // Names that already have dashes pass unchanged.
    function dashed(name) {
        return name === 'cssFloat' ? 'float' : name.replace(/^webkit/, 'Webkit').replace(/[A-Z]/g, function (letter) { return '-' + letter.toLowerCase(); });
    }

    // Holds no values itself: every read parses the style attribute again and every change is
    // written back to it, so setAttribute and style cannot drift apart.
    function createStyle(element) {
        var style = {
            get cssText() { return element.getAttribute('style') || ''; },
            set cssText(text) { element.setAttribute('style', text); },
            get length() { return read(element).size; },
            getPropertyValue: function (name) { return (read(element).get(name) || '').replace(/\s*!important$/, ''); },
            removeProperty: function (name) { style.setProperty(name, ''); },
            setProperty: function (name, value, priority) {
                var values = read(element);
                // Deleting first moves the property to the end, where it wins over a shorthand.
                // Setting margin-top to 5px in "margin-top: 1px; margin: 2px" gives "margin: 2px;
                // margin-top: 5px;".
                values.delete(name);
                // An empty, null or undefined value leaves the property deleted, which is what
                // removeProperty relies on.
                if (value !== '' && value !== null && value !== undefined)
                    values.set(name, value + (priority ? ' !important' : ''));
                var text = Array.from(values, function (line) { return line[0] + ': ' + line[1] + ';'; }).join(' ');
                // Skips the attribute when the text stays the same. The comparison is with the
                // rebuilt text, so "color:red" is still written once more as "color: red;".
                if (text !== style.cssText)
                    style.cssText = text;
            }
        };

        // Names that the style object has, inherited ones included, are answered by it, and other
        // strings are taken for properties. Since has agrees to everything, a test such as "gap"
        // in style succeeds.
        return new Proxy(style, {
            has: function () { return true; },
            get: function (_, name) { return typeof name !== 'string' || name in style ? style[name] : style.getPropertyValue(dashed(name)); },
            set: function (_, name, value) {
                if (name === 'cssText')
                    style.cssText = value;
                else
                    style.setProperty(dashed(String(name)), value);
                // A set trap that returned false would throw a TypeError in strict scripts.
                return true;
            }
        });
    }

    // One style object per element, so that element.style stays identical between reads. The weak
    // keys let it go together with its element.
    var styles = new WeakMap();
    // Climbs the prototypes to the object that defines the property itself. The name must exist
    // somewhere on the chain, as asking null for a descriptor throws.
    function ownerOf(target, name) {
        while (!Object.getOwnPropertyDescriptor(target, name))
            target = Object.getPrototypeOf(target);
        return target;
    }

    // Replaced on the prototype where it is found, so whatever inherits from there gets the new
    // style too.
    Object.defineProperty(ownerOf(HTMLElement.prototype, 'style'), 'style', {
        configurable: true,
        get: function () {
            if (!styles.has(this))
                styles.set(this, createStyle(this));
            return styles.get(this);
        },
        set: function (text) { this.setAttribute('style', text); }
    });

    // What is in a field is no part of the document, so nobody else says that it has changed.
    [
        [HTMLInputElement, 'value'], [HTMLInputElement, 'checked'], [HTMLTextAreaElement, 'value'],
        [HTMLSelectElement, 'value'], [HTMLOptionElement, 'selected']
    ].forEach(function ([kind, name]) {
        // Taken before the property is replaced: the accessors kept here still do the actual
        // reading and writing.
        var own = Object.getOwnPropertyDescriptor(ownerOf(kind.prototype, name), name);
        Object.defineProperty(kind.prototype, name, {
            configurable: true,
            get: own.get,
            set: function (value) {
                // The own setter runs first, so the new value is in place when the page hears of
                // the change. If it throws, no change is reported.
                own.set.call(this, value);
                page.changed();
            }
        });
    });

    // The document's own can only be read.
    Object.defineProperty(HTMLSelectElement.prototype, 'selectedIndex', {
        configurable: true,
        get: Object.getOwnPropertyDescriptor(ownerOf(HTMLSelectElement.prototype, 'selectedIndex'), 'selectedIndex').get,
        // Goes through the selected setter replaced above, so the page is told of the change.
        // Index -1 matches no option and sets them all to false, and "2" works like 2.
        set: function (index) { Array.from(this.options).forEach(function (option, i) { option.selected = i === Number(index); }); }
    });

    // Forms are known by their name.
    Object.setPrototypeOf(document, new Proxy(Object.getPrototypeOf(document), {
        // The document's own names win, and a form is looked up only for strings it does not know.
        // The receiver is passed on so that getters run on the document and not on its prototype.
        get: function (rest, name, receiver) { return name in rest || typeof name !== 'string' ? Reflect.get(rest, name, receiver) : document.forms[name] || undefined; }
    }));

    // Fingers: the game sends these as mouse events.
    Object.defineProperties(MouseEvent.prototype, {
        pageX: { configurable: true, get: function () { return this.clientX + scrollX; } },
        pageY: { configurable: true, get: function () { return this.clientY + scrollY; } },
        changedTouches: { configurable: true, get: function () { return this.type.startsWith('touch') ? [this] : undefined; } },
        touches: { configurable: true, get: function () { return this.type === 'touchend' ? [] : this.changedTouches; } },
        targetTouches: { configurable: true, get: function () { return this.touches; } }
    });

    // Called with new, it returns the element in place of the fresh object. The value is set only
    // when given, since an option without one uses its text.
    window.Option = function (text, value, isDefault, isSelected) {
        var option = document.createElement('option');
        option.text = text === undefined ? '' : text;
        if (value !== undefined)
            option.value = value;
        option.defaultSelected = !!isDefault;
        option.selected = !!isSelected;
        return option;
    };
})
