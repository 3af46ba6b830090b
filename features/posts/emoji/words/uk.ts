export { default } from "virtual:emojis/uk";
