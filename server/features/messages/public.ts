// `adoptChats` assigns the chats of unknown senders with a person's address to this person.
export { adoptChats, composeEmail } from "./letters.ts";
