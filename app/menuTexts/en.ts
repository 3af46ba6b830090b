export { default } from "virtual:menu-texts/en";
