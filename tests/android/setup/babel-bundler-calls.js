const { dirname } = require('node:path');

/** What only the bundler has: `import()` becomes a late `require`, `require.context` the router's stand-in for it. */
module.exports = ({ types: t, template }) => ({
  visitor: {
    CallExpression(call, { filename }) {
      const { callee, arguments: given } = call.node;
      if (t.isImport(callee)) {
        call.replaceWith(template.expression.ast`Promise.resolve().then(() => require(${given[0]}))`);
      } else if (t.matchesPattern(callee, 'require.context')) {
        const folder = t.stringLiteral(`${dirname(filename)}/${given[0].value}`);
        call.replaceWith(template.expression.ast`
          require('expo-router/build/testing-library/require-context-ponyfill').default(${[folder, ...given.slice(1)]})`);
      }
    },
  },
});
