export { default } from "virtual:menu-texts/uk";
