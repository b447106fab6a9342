/*
 * Offers the PDF templates as a sideways row of page miniatures, with the description and
 * highlights of the chosen one below. No selection is held here: the value comes in, a press
 * reports an id, and the mark moves once the caller passes the new value. The miniatures are all
 * given the current colour theme.
 */
import { Pressable, Text, View } from 'react-native';
import { ScrollView } from 'react-native-gesture-handler';

import { useTheme } from '@/core/theme/useTheme';
import { choiceLook } from '@/quotation/editors/page/ChoiceTile';
import type { PdfColorTheme } from '@/quotation/settings/pdf/pdfColorThemes';
import { PDF_TEMPLATES, resolvePdfTemplate } from '@/quotation/settings/pdf/pdfTemplates';
import { Badge } from '@/ui/badges/Badge';
import { FormSection } from '@/ui/fields/FormSection';
import { Icon } from '@/ui/icons/Icon';

import { DefaultBadge } from './DefaultBadge';
import { PageMiniature } from './PageMiniature';

/**
 * Whether the value is inherited has to come from the caller, since the resolved value alone
 * doesn't tell whether it was picked here or by the agency.
 */
export interface TemplateSectionProps {
  value: string;
  theme: PdfColorTheme;
  inherited: boolean;
  onPick: (id: string) => void;
}

export function TemplateSection({ value, theme, inherited, onPick }: TemplateSectionProps) {
  const { onPrimary } = useTheme();
  // Marks, description and highlights all go by the resolved template and not by the raw value, so
  // they can't disagree.
  const chosen = resolvePdfTemplate(value);
  // The negative margin lets the row scroll to the section's edges, and the padding inside brings
  // the first tile back in line. Pressing the tile already chosen still reports its id, which
  // turns an inherited template into a choice of this quotation.
  return (
    <FormSection
      icon="documents-outline"
      title="PDF template"
      subtitle="The design the quotation is exported with. You can switch it for one export when you share."
    >
      <View className="-mx-4">
        <ScrollView horizontal showsHorizontalScrollIndicator={false} keyboardShouldPersistTaps="handled">
          <View role="radiogroup" aria-label="PDF template" className="flex-row gap-2 px-4">
            {PDF_TEMPLATES.map(({ id, label, description }) => (
              <Pressable
                key={id}
                role="radio"
                aria-label={`${label} template. ${description}`}
                aria-checked={id === chosen.id}
                className={`items-center gap-1.5 p-1.5 ${choiceLook(id === chosen.id)}`}
                onPress={() => onPick(id)}
              >
                <PageMiniature id={id} theme={theme} width={112} />
                <Text className="type-title-sm text-on-surface">{label}</Text>
                {id === chosen.id && (
                  <View className="absolute top-2.5 right-2.5 size-6 items-center justify-center rounded-full bg-primary">
                    <Icon name="checkmark" size={16} color={onPrimary} />
                  </View>
                )}
              </Pressable>
            ))}
          </View>
        </ScrollView>
      </View>
      <View className="gap-2">
        <Text className="type-body-md text-on-surface-variant">{chosen.description}</Text>
        <View className="flex-row flex-wrap gap-1.5">
          {chosen.highlights.map((highlight) => (
            <Badge key={highlight} label={highlight} />
          ))}
          {inherited && <DefaultBadge />}
        </View>
      </View>
    </FormSection>
  );
}
