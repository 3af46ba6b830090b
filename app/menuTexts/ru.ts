export { default } from "virtual:menu-texts/ru";
