jest.unmock('uniwind');

// Everything of the rich-text editor is real down to the web view, whose page never loads.
jest.mock('@expo/dom-webview', () => ({ WebView: () => null }));
jest.mock('expo/src/dom/base', () => ({ getBaseURL: () => 'file:///android_asset/www.bundle' }));
jest.mock('expo', () => {
  const expo = jest.requireActual('expo');
  const requireOptionalNativeModule = (name) =>
    name === 'ExpoDomWebViewModule' ? {} : expo.requireOptionalNativeModule(name);
  return Object.create(expo, { requireOptionalNativeModule: { value: requireOptionalNativeModule } });
});

// A menu opens only once its button has been measured.
require('@react-native/jest-preset/jest/MockNativeMethods').default.measureInWindow.mockImplementation((tell) =>
  tell(16, 120, 48, 48),
);
