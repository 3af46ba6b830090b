import type { Id } from "#common/api.ts";
import type { RespondentType } from "#common/kinds.ts";
import { token, type Token, type TokenType } from "#common/records/token.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Values } from "../../engine/data/table.ts";
import { generateToken } from "../../engine/sessions.ts";

// Links for answering something without signing in.

/** The client's page for each type of link. */
const pages: Partial<Record<TokenType, string>> = {
  surveyAccess: "qna-form",
  surveyAccessReusable: "qna-form",
  quizzesExternalAccess: "qna-question",
};

/** Returns the full URL, or undefined for tokens that are no links. */
export const linkOf = (clientUrl: string, { type, token: text }: Pick<Token, "type" | "token">) =>
  pages[type] && `${clientUrl}/${pages[type]}/${text}`;

/**
 * A recipient. `name` and `group` are only returned with the created link; `group` is how the person was selected: individually or, for
 * example, with their department.
 */
export type Respondent = { id: Id; kind: "user" | "candidate"; name: string; group: RespondentType };

/** The type of a link and the form or test that it opens. `by` is its author; `isUntold` hides the link from its recipient. */
export type LinkOptions = Pick<Token, "type"> &
  Partial<Pick<Token, "surveyId" | "quizId" | "isAnonymous" | "isUntold">> & { by: Id | null; clientUrl: string };

/** A link as its author sees it. */
export type CreatedLink = { id: Id; name: string; link: string; entityGroup: RespondentType };

/** Creates a link. Without a recipient it is public. */
export function createLink(
  store: Store,
  { by, clientUrl, ...rest }: LinkOptions,
  recipient: Values<typeof token> = {},
): { id: Id; link: string } {
  const values = { ...rest, assignedById: by, ...recipient, token: generateToken() };
  return { id: store.insert(token, values), link: linkOf(clientUrl, values)! };
}

/** Creates a personal link for each of these people. */
export const createPersonalLinks = (store: Store, options: LinkOptions, respondents: readonly Respondent[]): CreatedLink[] =>
  store.transaction(() => {
    const createdAt = store.now().toISOString();
    return respondents.map(({ id, kind, name, group }) => {
      // The user's profile reads the recipient and the author from the payload.
      const payload = { entity_id: id, assigned_by_user_id: options.by };
      return { ...createLink(store, options, { [`${kind}Id`]: id, payload, createdAt }), name, entityGroup: group };
    });
  });
