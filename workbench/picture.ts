/** A landscape that needs no network. */
export function picture(hue: number): string {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="800" height="500">
    <rect width="800" height="500" fill="hsl(${hue} 70% 75%)"/>
    <circle cx="600" cy="140" r="60" fill="hsl(${hue + 40} 90% 85%)"/>
    <path d="M0 400L220 180L420 380L560 260L800 430V500H0Z" fill="hsl(${hue} 40% 40%)"/>
  </svg>`;
  return `data:image/svg+xml,${encodeURIComponent(svg)}`;
}
