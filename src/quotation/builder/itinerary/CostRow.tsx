import { Text, View } from 'react-native';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/ui/buttons/Button';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';
import { RowBody } from '@/ui/rows/RowBody';
import { RowPanel } from '@/ui/rows/RowPanel';
import { type CreditEstimate, formatCredits } from './credits';

export interface CostRowProps {
  /** Missing while the assistant's prices are not known. */
  estimate?: CreditEstimate;
  isChecking: boolean;
  isWriting: boolean;
  error: string | null;
  hasDays: boolean;
  onGenerate: () => void;
}

/** What a generation will cost, beside the button that spends it. */
export function CostRow({ estimate, isChecking, isWriting, error, hasDays, onGenerate }: CostRowProps) {
  const { warning } = useTheme();
  const onlyLeft = estimate?.onlyLeft ?? null;
  const isOver = onlyLeft !== null;
  const unknown = isChecking ? 'Checking…' : 'Shown before it is spent';

  return (
    <RowPanel className="gap-2">
      <View className="flex-row">
        <RowBody
          trailing={
            <Button
              label={hasDays ? 'Regenerate' : 'Generate'}
              loading={isWriting}
              loadingLabel="Writing…"
              onPress={onGenerate}
            />
          }
        >
          <Text className="type-body-sm text-on-surface-variant">Cost</Text>
          <View className="flex-row items-center gap-1">
            {isOver && <MaterialIcon name="warning-amber" size={16} color={warning} />}
            <Text className={`type-body-lg shrink ${isOver ? 'text-warning' : 'text-on-surface'}`}>
              {estimate ? `About ${formatCredits(estimate.credits)} credits` : unknown}
            </Text>
          </View>
          {isOver && !error && (
            <Text className="type-body-sm text-warning">{`Only ${formatCredits(onlyLeft)} left`}</Text>
          )}
        </RowBody>
      </View>
      {!!error && (
        <Text role="alert" aria-live="polite" className="type-body-md text-error">
          {error}
        </Text>
      )}
    </RowPanel>
  );
}
