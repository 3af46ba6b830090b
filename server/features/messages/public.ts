export { adoptChats, composeEmail } from "./letters.ts";
