export { takeOverChats, writeLetter } from "./letters.ts";
