export { default } from "virtual:emojis/en";
