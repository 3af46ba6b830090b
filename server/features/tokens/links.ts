import type { Id } from "#common/api.ts";
import type { RespondentType } from "#common/kinds.ts";
import { token, type Token, type TokenType } from "#common/records/token.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Values } from "../../engine/data/table.ts";
import { generateToken } from "../../engine/sessions.ts";

// Links by which people answer something without signing in.

/** The client's pages that they open. */
const pages: Partial<Record<TokenType, string>> = {
  surveyAccess: "qna-form",
  surveyAccessReusable: "qna-form",
  quizzesExternalAccess: "qna-question",
};

/** The full address; nothing for tokens of other kinds. */
export const linkOf = (web: string, { type, token: text }: Pick<Token, "type" | "token">) => pages[type] && `${web}/${pages[type]}/${text}`;

/** Somebody who is to answer, and through which group. */
export type Respondent = { id: Id; kind: "user" | "candidate"; name: string; group: RespondentType };

/** What a link opens, by whom it is given, and where the client is. */
export type Opening = Pick<Token, "type"> &
  Partial<Pick<Token, "surveyId" | "quizId" | "isAnonymous" | "isUntold">> & { by: Id | null; web: string };

/** What somebody who gave links gets to see of one. */
export type GivenLink = { id: Id; name: string; link: string; entityGroup: RespondentType };

/** A link that several may use, or one for somebody who is named in `more`. */
export function makeLink(store: Store, { by, web, ...opening }: Opening, more: Values<typeof token> = {}): { id: Id; link: string } {
  const values = { ...opening, assignedById: by, ...more, token: generateToken() };
  return { id: store.insert(token, values), link: linkOf(web, values)! };
}

/** Gives each of these people a link of their own. */
export const giveLinks = (store: Store, opening: Opening, respondents: readonly Respondent[]): GivenLink[] =>
  store.transaction(() => {
    const createdAt = store.now().toISOString();
    return respondents.map(({ id, kind, name, group }) => {
      const payload = { entity_id: id, assigned_by_user_id: opening.by };
      return { ...makeLink(store, opening, { [`${kind}Id`]: id, payload, createdAt }), name, entityGroup: group };
    });
  });
