export { addAnonymousLinks, collectLinks, tokenKind } from "../tokens.ts";
export { nameOfEvaluatee } from "./evaluatee.ts";
export { broadcastRecipients, type LinkRecipient, recipientsOf } from "./recipients.ts";
export { createPersonalLinks, linkOf, createLink, type LinkOptions, type Respondent } from "./links.ts";
export { linksRoute } from "./lists.ts";
export { readRespondents } from "./respondents.ts";
export { isOpen, isOpenSql } from "./open.ts";
export { assignPermissions, canCreateLink, canCreateLinks, canSeeLink } from "./permissions.ts";
