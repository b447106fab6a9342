/*
 * Calls the function from `useLeave` unfocused, focused and unmounted, and expects only the
 * focused call to navigate.
 */
import { renderHook } from '@testing-library/react-native';
import { router, useNavigation } from '@tests/router';

import { useLeave } from './useLeave';

test('a late answer goes back only while its screen is in front', () => {
  const { result, unmount } = renderHook(() => ({ leave: useLeave('/more'), navigation: useNavigation() }));
  const { leave, navigation } = result.current;
  // Holds for one call; the second `leave()` gets the original answer.
  jest.spyOn(navigation, 'isFocused').mockReturnValueOnce(false);
  leave();
  expect(router.back).not.toHaveBeenCalled();

  leave();
  unmount();
  leave();
  expect(router.back).toHaveBeenCalledTimes(1);
});
