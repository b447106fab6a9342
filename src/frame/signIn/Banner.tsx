import { Pressable, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon } from '@/ui/icons/Icon';

import type { LoginProblem } from './loginRules';

export function Banner({ problem, onReset }: { problem: LoginProblem; onReset: () => void }) {
  const { onErrorContainer, onPrimaryContainer } = useTheme();
  const isError = problem.kind === 'error';
  const text = isError ? 'text-on-error-container' : 'text-on-primary-container';
  return (
    <View
      role="alert"
      className={`flex-row gap-3 rounded-xl p-4 ${isError ? 'bg-error-container' : 'bg-primary-container'}`}
    >
      <Icon
        name={isError ? 'alert-circle' : 'information-circle'}
        size={20}
        color={isError ? onErrorContainer : onPrimaryContainer}
      />
      <View className="flex-1 gap-2">
        <Text className={`type-body-md ${text}`}>{problem.message}</Text>
        {problem.offerReset && (
          <Pressable role="link" hitSlop={8} onPress={onReset} className="self-start active:opacity-60">
            <Text className={`type-label-lg font-semibold underline ${text}`}>Reset your password</Text>
          </Pressable>
        )}
      </View>
    </View>
  );
}
