export const appInfo = { version: '1.4.0', deviceModel: 'Test phone' };
