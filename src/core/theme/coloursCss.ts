import { dark, light, type Palette, TOKENS } from './palette';

const variables = (palette: Palette) =>
  Object.entries(TOKENS)
    .map(([token, role]) => `--color-${token}: ${palette[role]};`)
    .join(' ');

/** The style sheet that makes the palette's colours reachable as classes. Written at build time. */
export const coloursCss = () => `/* Written from src/core/theme/palette.ts when the bundler starts. */
@layer theme {
  :root {
    @variant light { ${variables(light)} }
    @variant dark { ${variables(dark)} }
  }
}
`;
