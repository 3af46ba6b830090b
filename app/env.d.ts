declare const __BUILD_TIME__: string;
declare const __VERSION__: string;

declare module "virtual:menu-texts/*" {
  const texts: import("../core/feature.ts").Texts;
  export default texts;
}

declare module "virtual:emojis/*" {
  /** Emoji by group, each with its name and keywords. */
  const groups: [emoji: string, name: string, keywords: string][][];
  export default groups;
}

declare module "scheduler" {
  /** Sets the frame rate at which React yields to the browser while rendering; 0 restores the default. */
  export const unstable_forceFrameRate: ((framesPerSecond: number) => void) | undefined;
}
