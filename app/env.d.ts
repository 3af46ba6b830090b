declare const __BUILD_TIME__: string;
declare const __VERSION__: string;

declare module "virtual:menu-texts/*" {
  const texts: import("../core/feature.ts").Texts;
  export default texts;
}
