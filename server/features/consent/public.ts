export { startConsent, newMeetingLink, finishConsent, consentReturnRoute } from "../consent.ts";
