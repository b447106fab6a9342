const { createHash } = require('node:crypto');
const { readFileSync, writeFileSync } = require('node:fs');
const http = require('node:http');
const { join } = require('node:path');

const { getDefaultConfig } = require('expo/metro-config');
const tsx = require('tsx/cjs/api');
const { withUniwindConfig } = require('uniwind/metro');

const { coloursCss } = tsx.require('./src/core/theme/coloursCss.ts', __filename);

writeFileSync(join(__dirname, 'colours.css'), coloursCss());

const config = getDefaultConfig(__dirname);

// The bundler's cache doesn't notice by itself that our step of the compilation has changed. It is also shared by
// every checkout on the machine, while the rich-text page is compiled with its absolute path.
config.cacheVersion = createHash('sha1')
  .update(__dirname)
  .update(readFileSync(join(__dirname, 'scripts/babel-draw-watch.js')))
  .digest('hex');

// The browser build fetches the editors together, when the first is opened. The phone evaluates each with its route.
const routes = join(__dirname, 'src/routes');
const lazyEditors = join(__dirname, 'src/frame/editors/lazyEditors.ts');
config.resolver.resolveRequest = (context, name, platform) => {
  const isEditorRoute = context.originModulePath.startsWith(routes) && /\/(New|Edit)\w+Route$/.test(name);
  const isLazy = isEditorRoute && platform === 'web' && !context.dev;
  return context.resolveRequest(context, isLazy ? lazyEditors : name, platform);
};

// In development the page and the service share one origin, as they do in the exported build.
const servicePort = Number(process.env.PORT ?? 8787);
const toService = (request, response) => {
  const { url: path, method, headers } = request;
  const onward = http.request({ host: '127.0.0.1', port: servicePort, path, method, headers }, (answer) => {
    response.writeHead(answer.statusCode ?? 502, answer.headers);
    answer.pipe(response);
  });
  onward.on('error', () => response.writeHead(502).end());
  request.pipe(onward);
};
// On a desktop the app would stretch over the whole window.
const toPhoneFrame = (response) =>
  response
    .writeHead(200, { 'content-type': 'text/html' })
    .end(readFileSync(join(__dirname, 'scripts/phone-frame.html')));
const { enhanceMiddleware } = config.server;
config.server.enhanceMiddleware = (middleware, server) => {
  const next = enhanceMiddleware ? enhanceMiddleware(middleware, server) : middleware;
  return (request, response, done) => {
    if (/^\/(api|pictures|offers|test)\//.test(request.url)) return toService(request, response);
    return /^\/phone([/?]|$)/.test(request.url) ? toPhoneFrame(response) : next(request, response, done);
  };
};

module.exports = withUniwindConfig(config, { cssEntryFile: './global.css', dtsFile: './uniwind-types.d.ts' });
