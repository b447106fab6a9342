const { readFileSync } = require('node:fs');
const { join } = require('node:path');

const root = join(__dirname, '..');

/** The style sheet as the bundler compiles it for Android: `draw` takes the styling's runtime and gives the sheet. */
async function androidStyles() {
  const { transformer, transformerPath } = require('../metro.config');
  const options = { platform: 'android', type: 'module', dev: false, minify: false, customTransformOptions: {} };
  const css = readFileSync(join(root, 'global.css'));
  const { output } = await require(transformerPath).transform(transformer, root, 'global.css', css, options);

  let styles;
  const Uniwind = { __reinit: (draw, themes) => (styles = { draw, themes }) };
  const define = (factory) => factory(globalThis, () => ({ Uniwind }), null, null, {}, {}, []);
  new Function('__d', output[0].data.code)(define);
  return styles;
}

module.exports = { androidStyles };
