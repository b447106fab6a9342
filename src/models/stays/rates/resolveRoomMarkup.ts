/** A commission as a room type, a rate card or a hotel states it. Types other than these two (such as a net rate) mark nothing up. */
export type CommissionSetting = {
  commissionType?: 'percentage' | 'flat_markup' | (string & {}) | null;
  commissionPercentage?: number | string | null;
  flatMarkup?: number | string | null;
};

export type MarkupSource = 'room' | 'property' | 'package';
/** What a catalogue room is sold at: `flatPerNight` is added to each room-night, then the percentage. */
export type EffectiveMarkup = { percentage: number; flatPerNight: number; source: MarkupSource };

type Commission = CommissionSetting | null | undefined;

/** The room's own commission wins over the property's, and that over the package's markup. */
export function resolveRoomMarkup(room: Commission, property: Commission, packagePercentage: unknown): EffectiveMarkup {
  return (
    commissionMarkup(room, 'room') ??
    commissionMarkup(property, 'property') ?? {
      percentage: Number(packagePercentage) || 0,
      flatPerNight: 0,
      source: 'package',
    }
  );
}

function commissionMarkup(setting: Commission, source: MarkupSource): EffectiveMarkup | null {
  if (setting?.commissionType === 'percentage') {
    // 0 % is a decision: the room sells at cost.
    const percentage = Number(setting.commissionPercentage);
    return Number.isFinite(percentage) && percentage >= 0 ? { percentage, flatPerNight: 0, source } : null;
  }
  if (setting?.commissionType === 'flat_markup') {
    const flatPerNight = Number(setting.flatMarkup);
    return Number.isFinite(flatPerNight) && flatPerNight > 0 ? { percentage: 0, flatPerNight, source } : null;
  }
  return null;
}
