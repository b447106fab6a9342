// React Compiler keeps the result of a call until its arguments change, but a date's text also depends on the clock and
// on the user's settings. This runs after the compiler and lets `src/core/clock` see who reads those while drawing,
// through however many functions: components and hooks draw inside a watch, and the clock is read through it.
const { join, relative, sep } = require('node:path');

const SOURCES = { useDrawWatch: '@/core/clock/useDrawWatch', readClock: '@/core/clock/DrawWatch' };
/**
 * Tested against a path from the project's root with forward slashes. The lookahead leaves out
 * `src/platform/` and `src/core/clock/`, where the imported watch itself lives.
 */
const OURS = /^(src|workbench|tests\/android)\/(?!platform\/|core\/clock\/)/;
/** Code that runs on the UI thread can't call ours. */
const MAY_HOLD_WORKLETS = /'worklet'|from 'react-native-(reanimated|worklets|gesture-handler)'/;
const HOOK = /^use([A-Z]|$)/;

module.exports = ({ types: t, template }) => {
  // Adds the import when a file first needs the name, under an identifier that clashes with
  // nothing there. Callers get a clone, because Babel expects a node to stand in one place of the
  // tree only.
  function imported(name, state) {
    if (!state.imports[name]) {
      const program = state.file.path;
      const local = program.scope.generateUidIdentifier(name);
      const specifier = t.importSpecifier(local, t.identifier(name));
      const [added] = program.unshiftContainer(
        'body',
        t.importDeclaration([specifier], t.stringLiteral(SOURCES[name])),
      );
      program.scope.registerDeclaration(added);
      state.imports[name] = local;
    }
    return t.cloneNode(state.imports[name]);
  }

  /** The compiler's `const $ = _c(size)`. */
  function cacheOf(fn) {
    const [declared] = fn.node.body.body?.[0]?.declarations ?? [];
    const callee = declared?.init?.callee;
    return t.isIdentifier(callee) && /^_c\d*$/.test(callee.name) ? declared : undefined;
  }

  // `callsHook` counts only hooks that the function calls itself. `runsCode` takes in nested
  // functions too, but not the cache's set-up, `Symbol.for` or a hook without arguments: a body
  // with nothing but `useTheme()` goes unwatched.
  function survey(fn, cache) {
    const found = { callsHook: false, runsCode: false, drawingCallbacks: new Set() };
    fn.traverse({
      'CallExpression|OptionalCallExpression|NewExpression'(call) {
        const { callee, arguments: given } = call.node;
        if (call.node === cache?.init || t.matchesPattern(callee, 'Symbol.for')) return;
        const isHook = t.isIdentifier(callee) && HOOK.test(callee.name);
        if (isHook && call.getFunctionParent() === fn) found.callsHook = true;
        if (!isHook || given.length > 0) found.runsCode = true;
      },
      'JSXElement|JSXFragment'(element) {
        // JSX in a nested function, such as one given to `map`, marks that function as drawing,
        // unless it is async.
        const owner = element.getFunctionParent();
        if (owner !== fn && !owner.node.async) found.drawingCallbacks.add(owner);
      },
    });
    return found;
  }

  function bodyOf(fn) {
    const { body } = fn.node;
    return t.isBlockStatement(body) ? body : t.blockStatement([t.returnStatement(body)]);
  }

  // The `finally` calls `leave` after a `return` or a throw as well, with the value that `enter`
  // gave.
  function within(watch, enter, statements, scope) {
    const outer = scope.generateUid('outer');
    return template.statements.ast`
      const ${t.identifier(outer)} = ${t.identifier(watch)}.${t.identifier(enter)}();
      try { ${statements} } finally { ${t.identifier(watch)}.leave(${t.identifier(outer)}); }`;
  }

  function watchDrawing(fn, state) {
    const cache = cacheOf(fn);
    const { callsHook, runsCode, drawingCallbacks } = survey(fn, cache);
    if (!(cache || callsHook) || !runsCode) return;

    const watch = fn.scope.generateUid('watch');
    for (const callback of drawingCallbacks) {
      const { body, directives } = bodyOf(callback);
      callback.node.body = t.blockStatement(within(watch, 'enterCallback', body, fn.scope), directives);
    }
    const { body, directives } = bodyOf(fn);
    // `_c(5)` becomes `_c(6)`: the compiler's slots 0 to 4 keep their places, and the cache handed
    // to `useDrawWatch` has one more at the end.
    if (cache) cache.init.arguments[0].value += 1;
    const start = t.callExpression(imported('useDrawWatch', state), cache ? [t.cloneNode(cache.id)] : []);
    // The cache's declaration stays in front because `useDrawWatch` takes it as its argument. Only
    // what follows goes into the `try`.
    const head = [...body.splice(0, cache ? 1 : 0), template.statement.ast`const ${t.identifier(watch)} = ${start};`];
    fn.get('body').replaceWith(t.blockStatement([...head, ...within(watch, 'enter', body, fn.scope)], directives));
  }

  const clock = (state) => t.callExpression(imported('readClock', state), []);

  return {
    name: 'draw-watch',
    pre(file) {
      const path = relative(join(__dirname, '..'), this.filename ?? '').replaceAll(sep, '/');
      this.isOurs = OURS.test(path) && !file.path.node.directives.some(({ value }) => value.value === 'use dom');
      // A file that may hold worklets still has its drawing watched, but keeps the plain `Date`.
      this.watchesClock = this.isOurs && !MAY_HOLD_WORKLETS.test(file.code);
      this.imports = {};
      this.seen = new WeakSet();
    },
    visitor: {
      Function(fn, state) {
        // Only outermost functions are taken, as `survey` looks into the nested ones. `seen` keeps
        // a second visit from wrapping the body and growing the cache again.
        if (!state.isOurs || state.seen.has(fn.node) || fn.getFunctionParent()) return;
        state.seen.add(fn.node);
        watchDrawing(fn, state);
      },
      NewExpression(path, state) {
        const { callee, arguments: given } = path.node;
        // A date made from arguments, such as `new Date(0)`, doesn't read the clock and stays.
        if (state.watchesClock && callee.name === 'Date' && given.length === 0) path.replaceWith(clock(state));
      },
      CallExpression(path, state) {
        if (state.watchesClock && t.matchesPattern(path.node.callee, 'Date.now')) {
          path.replaceWith(template.expression.ast`${clock(state)}.getTime()`);
        }
      },
    },
  };
};
