import type { Id } from "#common/api.ts";
import type { SpokenLanguage } from "#common/records/personRows.ts";
import { user } from "#common/records/user.ts";
import { userRoute, type Call } from "../engine/call.ts";
import { pick } from "../engine/data/kind.ts";
import { load } from "../engine/data/load.ts";
import { ResponseBuilder } from "../engine/data/responseBuilder.ts";
import type { Feature } from "../engine/feature.ts";
import { hashPassword, readPassword } from "../engine/passwords.ts";
import { listResponse, listFor } from "../engine/records.ts";
import { withAliases } from "../engine/fieldAliases.ts";
import { save } from "../engine/writing.ts";
import { balanceKind } from "./leave/public.ts";
import { countResultsForResponsible } from "./quizzes/public.ts";
import { broadcastUser, replacePassword, userForm, userKind, userFieldAliases } from "./users/public.ts";
import { addAnonymousLinks } from "./tokens/public.ts";

/** Adds the users who assigned the forms and tests whose links the response contains (`token`). */
function addAssigners(call: Call, response: ResponseBuilder): void {
  const assignerIds = Object.values(response.data.token ?? {}).map(({ payload }) => payload.assigned_by_user_id);
  const missing = assignerIds.filter((id): id is string => typeof id === "string" && !response.data.user![id]);
  response.add(userKind, load(call, userKind, missing));
}

/**
 * Adds the user's skills and languages as "skill" and "language", by which the profile refers to them. Unlike in the employee's record, the
 * skills have their skill and level inside.
 */
function addProfileEntries({ data }: ResponseBuilder, { skills = [], languages }: { skills?: Id[]; languages?: SpokenLanguage[] }) {
  const skillEntries = skills.map((id) => {
    const { ordering, skill, range } = data.usersSkill![id] as { ordering?: number; skill?: Id; range?: Id };
    return { id, ordering, skill: data.skill?.[skill ?? ""], range: data.skillRange?.[range ?? ""] ?? null };
  });
  const add = (kind: string, entries: { id: Id }[]) =>
    void Object.assign((data[kind] ??= {}), Object.fromEntries(entries.map((entry) => [entry.id, entry])));
  add("skill", skillEntries);
  if (!languages) return {};
  add("language", languages);
  return { languages: languages.map(({ id }) => id) };
}

/** Responds with the user's own record, as a user and as the profile, which the client stores separately. */
function profileResponse(call: Call) {
  const { person, query, store } = call;
  const response = new ResponseBuilder(call);
  const requested = query.names("relations");
  response.add(userKind, load(call, userKind, [person.id]), requested);
  const own = response.data.user![person.id]!;
  if (own.tokens) own.tokens = [...own.tokens, ...addAnonymousLinks(call, response)];
  addAssigners(call, response);
  const entries = addProfileEntries(response, own as Parameters<typeof addProfileEntries>[1]);
  const { data } = response.envelope(person.id);
  const record = {
    ...own,
    ...entries,
    // in the profile, this property has another name
    slackChannelId: own.slackUserId,
    ...(requested.includes("quizzesResponsibleCount") && { quizzesResponsibleCount: countResultsForResponsible(store, person) }),
  };
  return { data: { ...data, profile: { [person.id]: record } }, result: person.id };
}

/** Accepts the password too, so that a form that changes nothing else is not rejected. `changeProfile` stores it. */
const ownForm = { ...userForm, extraProperties: [...userForm.extraProperties!, "password"] };

async function changeProfile(call: Call) {
  const { store, person, body } = call;
  const hash = body.password === undefined ? undefined : await hashPassword(readPassword(body.password));
  const [stored] = load(call, userKind, [person.id]);
  const isChanged = store.transaction(() => {
    // omits properties without their own permission, because `save` accepts them from every user
    const saved = save(call, ownForm, pick(body, [...Object.keys(userKind.properties!), "password"]), stored);
    if (!hash) return saved.isChanged;
    store.update(user, person.id, { isTmpPassword: false });
    replacePassword(call, person.id, hash);
    return true;
  });
  if (isChanged) broadcastUser(call, person.id);
  return profileResponse(call);
}

/** Responds with the user's leave balances. */
const balancesResponse = (call: Call) =>
  listResponse(call, balanceKind, listFor(call, balanceKind, { conditions: [{ sql: "userId = ?", values: [call.person.id] }] }));

/** The signed-in user's own record. */
export const profile: Feature = {
  routes: [
    userRoute("GET", "/profile", profileResponse),
    userRoute("PATCH", "/profile", withAliases(userFieldAliases, changeProfile)),
    userRoute("GET", "/profile/widget/available-days/:widgetId", balancesResponse),
    userRoute("GET", "/profile/widget/available-days-preview", balancesResponse),
  ],
};
