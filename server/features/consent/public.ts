export { askForAccount, newMeetingLink, takeAccount } from "../consent.ts";
