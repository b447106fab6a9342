/*
 * Lets the user switch the secondary tax on or off for one quotation and edit its threshold and
 * rates. LevyBlock settles which figures to show, the package's own or the agency's, and adds a
 * notice on whether the levy is charged; LevyFields draws the inputs. An edit sends a complete
 * levy upwards, so the first one turns a package that followed the agency into one with its own
 * block.
 */
import { Text, View } from 'react-native';

import type { DraftLevy } from '@/quotation/draft/DraftPricing';
import { cleanMoney, num } from '@/quotation/draft/num';
import type { PricedDraftPackage } from '@/quotation/draft/pricePackage';
import { AffixInput } from '@/quotation/editors/pricing/AffixInput';
import type { PriceTexts } from '@/quotation/editors/pricing/priceTexts';
import { RATE_LINE, RateRow } from '@/quotation/editors/pricing/RateRow';
import { resolveLevyConfig } from '@/quotation/pricing/tax/storedLevy';
import { Callout } from '@/ui/act/Callout';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { RowBody } from '@/ui/rows/RowBody';

export interface LevyBlockProps {
  /** Null while the package follows the agency. */
  own: DraftLevy | null;
  /**
   * The package as last priced. The notice is taken from its result, while the fields show the
   * draft's text.
   */
  priced: PricedDraftPackage;
  texts: PriceTexts;
  onChange: (levy: DraftLevy) => void;
}

export function LevyBlock({ own, priced: { opt, taxContext, result }, texts, onChange }: LevyBlockProps) {
  const name = taxContext.secondaryLabel;
  const config = resolveLevyConfig(opt, taxContext.secondaryTax);
  // Without a levy of its own the package shows the resolved settings, as text because the fields
  // edit text. No mode is set here, so an edit made from this state stores none.
  const levy = own ?? {
    enabled: config.enabled,
    rate: String(config.rate),
    upperRate: String(config.upperRate),
    threshold: String(config.threshold),
  };
  // The mode comes from the resolved settings, not from the draft's levy, which may have none.
  const isSlab = config.mode === 'slab';
  const threshold = texts.money(num(levy.threshold));
  // A margin scheme admits no levy at any price: the threshold is not the reason then.
  const below = !isSlab && !result.margin && `No ${name} on this package: it is below the ${threshold} threshold.`;
  // Three outcomes: the reason given by the calculation if the levy applies, the threshold
  // sentence if it does not, or false, which hides the callout. A slab levy gets no threshold
  // sentence, since its lower rate starts from the first unit.
  const notice = result.tcsApplicable ? `${name}: ${result.tcsLevy.reason}` : below;

  return (
    <>
      <LevyFields {...levy} {...{ name, isSlab, texts, onChange }} />
      {levy.enabled && !!notice && <Callout tone="info">{notice}</Callout>}
    </>
  );
}

/**
 * The draft's fields are spread in one by one instead of as an object, since the fallback levy is
 * a new object on each render.
 */
type LevyFieldsProps = DraftLevy & Pick<LevyBlockProps, 'texts' | 'onChange'> & { name: string; isSlab: boolean };

/** Takes plain values, so that a new price, which comes with every keystroke, leaves the fields alone. */
function LevyFields({ enabled, mode, rate, upperRate, threshold, name, isSlab, texts, onChange }: LevyFieldsProps) {
  const limit = texts.money(num(threshold));
  // Sends the whole levy with the changed fields last, so they win over the current ones. The mode
  // is passed on if there is one: editing the upper rate of a slab levy must not drop 'slab', and
  // without a mode the key is left out altogether.
  const change = (fields: Partial<DraftLevy>) =>
    onChange({ enabled, ...(mode && { mode }), rate, upperRate, threshold, ...fields });
  return (
    <>
      <View className="h-px bg-outline-variant" />
      <SwitchRow
        label={`Apply ${name} to this quotation`}
        hint={`Your agency collects ${name}. Switch it off for a trip it does not apply to.`}
        value={enabled}
        onChange={(isOn) => change({ enabled: isOn })}
      />
      {enabled && (
        <View>
          <View className={RATE_LINE}>
            <RowBody
              trailing={
                <AffixInput
                  width={150}
                  prefix={texts.currency}
                  accessibilityLabel={`${name} threshold`}
                  value={threshold}
                  onChangeText={(typed) => change({ threshold: cleanMoney(typed) })}
                />
              }
            >
              <Text className="type-body-lg text-on-surface">Threshold</Text>
              <Text className="type-body-sm text-caption">
                {isSlab ? 'The lower rate applies up to this amount' : `No ${name} below this amount`}
              </Text>
            </RowBody>
          </View>
          <RateRow
            label={isSlab ? `Up to ${limit}` : 'Rate'}
            accessibilityLabel={isSlab ? undefined : `${name} rate`}
            note={isSlab ? 'From the first unit' : `On the whole amount, once it passes ${limit}`}
            value={rate}
            onChange={(typed) => change({ rate: typed })}
          />
          {isSlab && (
            <RateRow
              label={`Above ${limit}`}
              note="On the part beyond the threshold"
              value={upperRate}
              onChange={(typed) => change({ upperRate: typed })}
            />
          )}
        </View>
      )}
    </>
  );
}
