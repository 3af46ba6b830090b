export { addSecretLinks, tokenKind } from "../tokens.ts";
export { nameOfEvaluatee } from "./evaluatee.ts";
export { broadcastRecipients as announceHolders, type LinkRecipient as Holder, recipientsOf as holdersOf } from "./holders.ts";
export { createPersonalLinks as giveLinks, linkOf, createLink as makeLink, type LinkOptions as Opening, type Respondent } from "./links.ts";
export { linksRoute } from "./lists.ts";
export { readRespondents } from "./respondents.ts";
export { canCreateLinks as canHandOut } from "./permissions.ts";
