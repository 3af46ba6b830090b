// Texts that appear before their feature is loaded, collected by `scripts/plugins/menuTexts.ts`. `main.tsx` loads them.
export { default } from "virtual:menu-texts/en";
