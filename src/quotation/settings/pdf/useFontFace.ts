import { skipToken, useQuery } from '@tanstack/react-query';
import axios from 'axios';
import { isLoaded, loadAsync } from 'expo-font';
import { withinLimit } from '@/core/api/withinLimit';
import { FONTS_URL } from '@/core/config/config';
import { KEPT, pdfKeys } from './pdfQueries';

const LIMIT = 60_000;

/** The name under which the phone knows the font, or null when there is no file of it that a phone can read. */
async function loadFace(name: string): Promise<string | null> {
  const alias = `pdf-${name}`;
  if (isLoaded(alias)) return alias;
  const family = encodeURIComponent(name).replaceAll('%20', '+');
  // A refusal is thrown, not remembered as a font without a file.
  const { data } = await axios.get<string>(`${FONTS_URL}/css2?family=${family}:wght@400`, {
    responseType: 'text',
    timeout: LIMIT,
  });
  const file = /url\((https:[^)]*\.ttf)\)/.exec(data)?.[1];
  if (!file) return null;
  await withinLimit(loadAsync(alias, file), LIMIT);
  return alias;
}

/** The font family to draw a sample in; null until it is there, and when it can't be had. */
export function useFontFace(name: string | null | undefined): string | null {
  const { data } = useQuery({
    queryKey: pdfKeys.face(name ?? ''),
    queryFn: name ? () => loadFace(name) : skipToken,
    retry: false,
    ...KEPT,
  });
  return data ?? null;
}
