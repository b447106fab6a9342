const { join } = require('node:path');

const resolveWorklets = require('react-native-worklets/jest/resolver.js');

const uniwind = join(require.resolve('uniwind/package.json'), '../src');

/** As the bundler does for the phone, the app gets the widgets that understand classes. */
module.exports = (request, options) => {
  if (request === 'uniwind') return join(uniwind, 'index.ts');
  const isApp = !/node_modules|[\\/]tests[\\/]/.test(`${options.basedir}/`.replace(options.rootDir, ''));
  return request === 'react-native' && isApp ? join(uniwind, 'components/index.ts') : resolveWorklets(request, options);
};
