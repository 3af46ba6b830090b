export { userForm, userWords } from "./form.ts";
export { isStanding, type Invitation } from "./invitations.ts";
export { announceUser, readAddress, userByEmail, userKind } from "./kind.ts";
export { findPeople, listed } from "./list.ts";
export { announceNewcomer } from "./news.ts";
export { replacePassword, restoreLink } from "./passwords.ts";
export { addPositions } from "./positions.ts";
export { mayReadUser, membersOf, officeOf } from "./rights.ts";
export { isPresent, recruiters, staffCount, worksHere } from "./staff.ts";
