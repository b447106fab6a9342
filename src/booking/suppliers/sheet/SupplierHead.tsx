import { Text, View } from 'react-native';

import { callUrl, emailUrl, whatsappUrl } from '@/core/contact/contactLinks';
import { openLink } from '@/core/contact/openLink';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { ActionButton } from '@/ui/chips/ActionButton';

import type { SupplierWorkOrder } from '../orders/SupplierWorkOrder';
import type { SupplierStage } from '../orders/supplierStages';
import { supplierStatusWords, typeWords } from '../orders/supplierVocabulary';
import { isLive, lastReason, liveServices } from '../orders/workOrderFacts';
import { StageTrack } from '../StageTrack';

export interface SupplierHeadProps {
  wo: SupplierWorkOrder;
  stages: readonly SupplierStage[];
  onLog?: () => void;
}

const opening = (link: string | null) => ({ disabled: !link, onPress: () => openLink(link) });

/** What a supplier is, where they stand, and the ways to reach them. */
export function SupplierHead({ wo, stages, onLog }: SupplierHeadProps) {
  const { phone, whatsapp, email } = wo.primaryContact ?? {};
  const facts = [typeWords(wo), wo.isInternalService && 'your own service', plural(liveServices(wo).length, 'service')];
  const reason = ['rejected', 'on-hold', 'cancelled'].includes(wo.status) ? lastReason(wo) : '';
  return (
    <View className="gap-4">
      <View className="flex-row items-center gap-3">
        <Text className="type-body-md flex-1 text-on-surface-variant">{joined(facts, ' · ')}</Text>
        <ToneBadge size="sm" {...supplierStatusWords(wo)} />
      </View>
      {isLive(wo) && <StageTrack detailed stages={stages} />}
      {!!reason && <Text className="type-body-md text-on-surface">{`“${reason}”`}</Text>}
      <View className="flex-row flex-wrap gap-y-4">
        <ActionButton material="call" label="Call" {...opening(callUrl(phone))} />
        <ActionButton icon="logo-whatsapp" label="WhatsApp" {...opening(whatsappUrl(whatsapp || phone))} />
        <ActionButton material="mail-outline" label="Email" {...opening(emailUrl(email))} />
        {onLog && <ActionButton material="edit-note" label="Log" onPress={onLog} />}
      </View>
    </View>
  );
}
