export { writeLetter } from "./letters.ts";
