import { View } from 'react-native';

/** A popup menu opens only once its button has been measured, which nothing in a test does. */
export function measureViews(): void {
  jest.spyOn(View.prototype, 'measureInWindow').mockImplementation((tell) => (tell as CallableFunction)(0, 0, 40, 40));
}
