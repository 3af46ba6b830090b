import { user } from "#common/records/user.ts";
import { signedIn, type Call } from "../engine/call.ts";
import { pick } from "../engine/data/kind.ts";
import { load } from "../engine/data/load.ts";
import { Reply } from "../engine/data/reply.ts";
import type { Feature } from "../engine/feature.ts";
import { hashPassword, readPassword } from "../engine/passwords.ts";
import { inWords } from "../engine/words.ts";
import { save } from "../engine/writing.ts";
import { replacePassword } from "./restore.ts";
import { addSecretLinks } from "./tokens.ts";
import { userForm, userWords } from "./users/form.ts";
import { announceUser, userKind } from "./users/kind.ts";

/** The own record stands apart, and among the employees too. Its rows are always all there, since forms send them back whole. */
function answerProfile(call: Call) {
  const { person, query } = call;
  const reply = new Reply(call);
  const rows = [...Object.values(userKind.asked!).flat(), ...Object.keys(userKind.gathers!)];
  reply.add(userKind, load(call, userKind, [person.id]), [...query.names("relations"), ...rows]);
  const own = reply.data.user![person.id]!;
  if (own.tokens) own.tokens = [...own.tokens, ...addSecretLinks(call, reply)];
  // links to surveys and tests tell who gave them
  const givers = Object.values(reply.data.token ?? {}).map(({ payload }) => payload.assigned_by_user_id);
  const missing = givers.filter((id): id is string => typeof id === "string" && !reply.data.user![id]);
  reply.add(userKind, load(call, userKind, missing));
  return { data: { ...reply.data, profile: { [person.id]: { ...own, slackChannelId: own.slackUserId } } }, result: person.id };
}

const ownForm = { ...userForm, takes: [...userForm.takes!, "password"] };

async function changeProfile(call: Call) {
  const { store, person, body } = call;
  const hash = body.password === undefined ? undefined : await hashPassword(readPassword(body.password));
  const [own] = load(call, userKind, [person.id]);
  const isChanged = store.transaction(() => {
    const saved = save(call, ownForm, pick(body, [...Object.keys(userKind.members!), "password"]), own);
    if (!hash) return saved.isChanged;
    store.update(user, person.id, { isTmpPassword: false });
    replacePassword(call, person.id, hash);
    return true;
  });
  if (isChanged) announceUser(call, person.id);
  return answerProfile(call);
}

/** The signed-in person's own record. */
export const profile: Feature = {
  routes: [signedIn("GET", "/profile", answerProfile), signedIn("PATCH", "/profile", inWords(userWords, changeProfile))],
};
