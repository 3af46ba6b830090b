import { user } from "#common/records/user.ts";
import { signedIn, type Call } from "../engine/call.ts";
import { pick } from "../engine/data/kind.ts";
import { load } from "../engine/data/load.ts";
import { ResponseBuilder } from "../engine/data/reply.ts";
import type { Feature } from "../engine/feature.ts";
import { hashPassword, readPassword } from "../engine/passwords.ts";
import { answerList, listFor } from "../engine/records.ts";
import { withAliases } from "../engine/words.ts";
import { save } from "../engine/writing.ts";
import { balanceKind } from "./leave/public.ts";
import { countLookedAfter } from "./quizzes/public.ts";
import { announceUser, replacePassword, userForm, userKind, userWords } from "./users/public.ts";
import { addSecretLinks } from "./tokens/public.ts";

/** The user's own record is stored separately and also among the employees. All its rows are included, since forms send them back. */
function answerProfile(call: Call) {
  const { person, query, store } = call;
  const reply = new ResponseBuilder(call);
  const asked = query.names("relations");
  const rows = [...Object.values(userKind.asked!).flat(), ...Object.keys(userKind.gathers!)];
  reply.add(userKind, load(call, userKind, [person.id]), [...asked, ...rows]);
  const own = reply.data.user![person.id]!;
  if (own.tokens) own.tokens = [...own.tokens, ...addSecretLinks(call, reply)];
  // links to surveys and tests name the user who created them
  const givers = Object.values(reply.data.token ?? {}).map(({ payload }) => payload.assigned_by_user_id);
  const missing = givers.filter((id): id is string => typeof id === "string" && !reply.data.user![id]);
  reply.add(userKind, load(call, userKind, missing));
  const answer = {
    ...own,
    slackChannelId: own.slackUserId,
    ...(asked.includes("quizzesResponsibleCount") && { quizzesResponsibleCount: countLookedAfter(store, person) }),
  };
  return { data: { ...reply.data, profile: { [person.id]: answer } }, result: person.id };
}

const ownForm = { ...userForm, takes: [...userForm.takes!, "password"] };

async function changeProfile(call: Call) {
  const { store, person, body } = call;
  const hash = body.password === undefined ? undefined : await hashPassword(readPassword(body.password));
  const [own] = load(call, userKind, [person.id]);
  const isChanged = store.transaction(() => {
    const saved = save(call, ownForm, pick(body, [...Object.keys(userKind.properties!), "password"]), own);
    if (!hash) return saved.isChanged;
    store.update(user, person.id, { isTmpPassword: false });
    replacePassword(call, person.id, hash);
    return true;
  });
  if (isChanged) announceUser(call, person.id);
  return answerProfile(call);
}

/** Responds with the user's leave balances. */
const answerBalances = (call: Call) =>
  answerList(call, balanceKind, listFor(call, balanceKind, { conditions: [{ sql: "userId = ?", values: [call.person.id] }] }));

/** The signed-in user's own record. */
export const profile: Feature = {
  routes: [
    signedIn("GET", "/profile", answerProfile),
    signedIn("PATCH", "/profile", withAliases(userWords, changeProfile)),
    signedIn("GET", "/profile/widget/available-days/:widgetId", answerBalances),
    signedIn("GET", "/profile/widget/available-days-preview", answerBalances),
  ],
};
