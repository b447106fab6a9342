// What the bundler makes of `global.css`.
require('uniwind').Uniwind.__reinit(...require('../../../node_modules/.cache/android-styles'));
