/*
 * Start page that links to the other pages in this folder and switches the theme. The links come
 * from the file system, so a new page appears without being registered.
 */
import { Link } from 'expo-router';
import { ScrollView, Text, View } from 'react-native';

import { type Appearance, useAppearance } from '@/core/theme/useAppearance';

/**
 * './fields.tsx' becomes '/fields', which serves as the address and, without its slash, as the
 * link text. Paths containing `_layout` and the root index are dropped; an index in a subfolder
 * would stay.
 */
const pages = require
  .context('.', true, /\.tsx$/)
  .keys()
  .map((file: string) => file.replace(/^\.|\.tsx$/g, ''))
  .filter((path: string) => !/_layout|^\/index$/.test(path));

const THEMES: readonly Appearance[] = ['system', 'light', 'dark'];

/** Every widget of the kit, one page for each family. */
export default function Workbench() {
  const setTheme = useAppearance((state) => state.setTheme);
  return (
    <ScrollView contentContainerClassName="gap-2 p-4">
      <Text className="type-title-lg text-on-surface">Workbench</Text>
      <View className="flex-row gap-4 py-2">
        {THEMES.map((theme) => (
          <Text key={theme} role="button" className="type-label-lg text-primary-strong" onPress={() => setTheme(theme)}>
            {theme}
          </Text>
        ))}
      </View>
      {pages.map((path: string) => (
        <Link key={path} href={path as never} className="type-body-lg py-2 text-on-surface">
          {path.slice(1)}
        </Link>
      ))}
    </ScrollView>
  );
}
