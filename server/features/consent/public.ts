export { startConsent, newMeetingLink, finishConsent } from "../consent.ts";
