export { default } from "virtual:emojis/ru";
