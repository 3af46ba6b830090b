// All emojis with their English names, from `scripts/plugins/emojis.ts`.
export { default } from "virtual:emojis/en";
