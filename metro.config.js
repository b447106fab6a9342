const { writeFileSync } = require('node:fs');
const http = require('node:http');
const { join } = require('node:path');

const { getDefaultConfig } = require('expo/metro-config');
const tsx = require('tsx/cjs/api');
const { withUniwindConfig } = require('uniwind/metro');

const { coloursCss } = tsx.require('./src/core/theme/coloursCss.ts', __filename);

writeFileSync(join(__dirname, 'colours.css'), coloursCss());

const config = getDefaultConfig(__dirname);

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
const { enhanceMiddleware } = config.server;
config.server.enhanceMiddleware = (middleware, server) => {
  const next = enhanceMiddleware ? enhanceMiddleware(middleware, server) : middleware;
  return (request, response, done) =>
    /^\/(api|pictures)\//.test(request.url ?? '') ? toService(request, response) : next(request, response, done);
};

module.exports = withUniwindConfig(config, { cssEntryFile: './global.css', dtsFile: './uniwind-types.d.ts' });
