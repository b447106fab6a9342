import { ActivityIndicator, Text, View } from 'react-native';
import { typeset } from '@/core/text/typeset';
import { useTheme } from '@/core/theme/useTheme';
import { toNum } from '@/models/line/toNum';
import { ActSection } from '@/ui/act/ActSection';
import { Callout } from '@/ui/act/Callout';
import { CheckRow } from '@/ui/act/CheckRow';
import { NoteField } from '@/ui/fields/NoteField';
import { Icon } from '@/ui/icons/Icon';
import { SheetField } from '@/ui/sheet/SheetField';
import type { ConversionMargin, ConversionPreflight } from '../../data/ConversionPayload';
import type { QuotationRecord } from '../../data/QuotationRecord';
import { quotationMoney } from '../../data/quotationMoney';
import type { ConvertFormProps } from './ConvertForm';
import { blockingChecks } from './conversionRules';

/** What the service has against the booking. Without `checks` they are still running. */
export function ChecksSection({ checks, ...editing }: ConvertFormProps & { checks: ConversionPreflight | undefined }) {
  const { primaryStrong } = useTheme();
  return (
    <ActSection icon="shield-checkmark-outline" title="Checks">
      {checks ? (
        <Findings {...editing} checks={checks} />
      ) : (
        <View className="flex-row items-center gap-3">
          <ActivityIndicator color={primaryStrong} />
          <Text className="type-body-md shrink text-on-surface-variant">Running conversion checks…</Text>
        </View>
      )}
    </ActSection>
  );
}

function Findings({ quotation, form, change, checks }: ConvertFormProps & { checks: ConversionPreflight }) {
  const { overrides } = form;
  const blockers = blockingChecks(checks);
  const warnings = checks.warnings ?? [];
  const override = (code: string, isOn: boolean) =>
    change({ overrides: isOn ? [...overrides, code] : overrides.filter((other) => other !== code) });
  return (
    <>
      {!!checks.margin?.lineCount && <MarginCard quotation={quotation} margin={checks.margin} />}
      {blockers.map(({ code, message }) => (
        <View key={`${code} ${message}`}>
          <Callout tone="error" icon="ban">
            {message}
          </Callout>
          <CheckRow
            title="Convert anyway — I have verified this"
            checked={overrides.includes(code)}
            onChange={(isOn) => override(code, isOn)}
          />
        </View>
      ))}
      {overrides.length > 0 && (
        <SheetField label="Reason for overriding *" hint="Stored on the quotation with the checks it cleared.">
          <NoteField
            placeholder="e.g. DMC re-confirmed the rate by phone, customer agreed to the revised price"
            value={form.overrideNote}
            onChangeText={(overrideNote) => change({ overrideNote })}
          />
        </SheetField>
      )}
      {warnings.map(({ code, message }) => (
        <Callout key={`${code} ${message}`} tone="warning">
          {message}
        </Callout>
      ))}
      {blockers.length + warnings.length === 0 && <Callout tone="success">All conversion checks passed.</Callout>}
    </>
  );
}

function MarginCard({ quotation, margin }: { quotation: QuotationRecord; margin: ConversionMargin }) {
  const { warning } = useTheme();
  const { revenue, totalCost, profit, marginPercent, reliable } = margin;
  const money = (amount: number) => quotationMoney(quotation, amount);
  const result = profit < 0 ? 'text-error' : 'text-on-surface';
  return (
    <View className={`gap-3 rounded-2xl border p-4 ${reliable ? 'border-outline-variant' : 'border-warning'}`}>
      <View className="flex-row items-center gap-5">
        <View>
          <Text className="type-body-sm text-caption">Margin</Text>
          <Text className={`type-title-lg font-semibold ${result}`}>
            {typeset(`${toNum(marginPercent).toFixed(1)}%`)}
          </Text>
        </View>
        <View className="flex-1">
          <Text className="type-body-md text-on-surface-variant">
            Sells {money(revenue)} <Text className="font-italic">net of tax</Text>
          </Text>
          <Text className="type-body-md text-on-surface-variant">Costs {money(totalCost)}</Text>
          <Text className={`type-body-md font-medium ${result}`}>
            {profit < 0 ? `Loss ${money(-profit)}` : `Profit ${money(profit)}`}
          </Text>
        </View>
      </View>
      {!reliable && (
        <View className="flex-row gap-2">
          <Icon name="information-circle-outline" size={16} color={warning} />
          <Text className="type-body-sm flex-1 text-on-surface-variant">
            Some lines have no cost recorded, so this figure is not the real margin — an unrecorded cost is not a zero
            cost.
          </Text>
        </View>
      )}
    </View>
  );
}
