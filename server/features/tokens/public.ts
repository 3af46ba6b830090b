export { addSecretLinks, tokenKind } from "../tokens.ts";
export { nameOfEvaluatee } from "./evaluatee.ts";
export { announceHolders, type Holder, holdersOf } from "./holders.ts";
export { giveLinks, linkOf, makeLink, type Opening, type Respondent } from "./links.ts";
export { linksRoute } from "./lists.ts";
export { readRespondents } from "./respondents.ts";
export { canHandOut } from "./permissions.ts";
