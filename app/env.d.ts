declare const __BUILD_TIME__: string;
declare const __VERSION__: string;

declare module "virtual:menu-texts/*" {
  const texts: import("../core/feature.ts").Texts;
  export default texts;
}

declare module "virtual:emojis/*" {
  /** Group by group; each emoji with its name and further words for it. */
  const groups: [emoji: string, name: string, words: string][][];
  export default groups;
}

declare module "scheduler" {
  /** Sets how often React yields to the browser while it renders, in frames per second; 0 restores the default. */
  export const unstable_forceFrameRate: ((framesPerSecond: number) => void) | undefined;
}
