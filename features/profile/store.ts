import { createSlice, isAnyOf, isFulfilled } from "@reduxjs/toolkit";
import type { Records } from "#common/api.ts";
import { personName } from "#common/personName.ts";
import type { User } from "#common/records/user.ts";
import type { SliceResponse, Values } from "#core/entity/itemPart.ts";
import { employeeAsks } from "#core/records/employee.ts";
import { mergeEntities } from "#core/records/mergeEntities.ts";
import { isAbortedRequest } from "#core/requests/aborted.ts";
import { firstError, requestAction } from "#core/requests/action.ts";
import { get, patch } from "#core/requests/ask.ts";
import { outdated, type RequestStatus } from "#core/requests/errors.ts";
import type { AuthState } from "#core/session/authSlice.ts";
import { clear } from "#core/state/coreSlice.ts";
import { addToStore } from "#core/state/stores.ts";

/** What only the own record tells. */
export type OwnProperties = {
  slackChannelId?: string | null;
  /** How many results there are of the tests that one looks after. */
  quizzesResponsibleCount?: number;
};

/** The signed-in user's own employee record, with the name that is shown. */
export type StoredProfile = User & OwnProperties & { name: string };

export type ProfileState = {
  response: SliceResponse | null;
  status: RequestStatus;
  entity: StoredProfile | null;
  /** It holds all lists of the own pages. A list that it lacks is not known yet, and not empty. */
  isWhole: boolean;
  /** How the company writes names, as last seen. */
  settings: { formatName: string };
};

const initialState: ProfileState = { response: null, status: "unset", entity: null, isWhole: false, settings: { formatName: "" } };

/** With all that features add to people, of which more are known once they have registered. */
const whole = () => ({ relations: [...employeeAsks, "quizzes_responsible_count"] });

/** Most of the client needs to know who is signed in; the lists are for the own pages. */
export const loadProfile = requestAction("profile/common/item", ({ isWhole }: { isWhole: boolean }, signal) =>
  get(["profile"], { params: isWhole ? whole() : undefined, signal }),
);
export const updateProfile = requestAction("profile/common/update", ({ values, over }: { values: Values; over?: string }) =>
  patch(["profile"], values, { params: whole(), over }),
);

/** What an edit of the user's own employee record brings into the profile. */
const shared = ["avatar", "firstName", "middleName", "lastName", "email", "contacts"];

/** What a reply of any feature says of the signed-in user. */
function newsOf({ profile, user }: Records, known: StoredProfile | null): Partial<StoredProfile> | undefined {
  const [own] = Object.values(profile ?? {});
  if (own) return own as Partial<StoredProfile>;
  const employee = known ? user?.[known.id] : undefined;
  return employee && Object.fromEntries(Object.entries(employee).filter(([property]) => property === "id" || shared.includes(property)));
}

const slice = createSlice({
  name: "profile/common",
  initialState,
  reducers: { clearResponses: (state) => void (state.response = null) },
  extraReducers: (builder) =>
    builder
      .addCase(clear, () => initialState)
      .addCase(updateProfile.fulfilled, (state) => void (state.response = { type: "success", data: { name: "update" } }))
      .addMatcher(isAnyOf(loadProfile.pending, updateProfile.pending), (state) => void (state.status = "loading"))
      .addMatcher(isAnyOf(loadProfile.fulfilled, updateProfile.fulfilled), (state, { meta }) => {
        state.status = "success";
        if (!("isWhole" in meta.arg) || meta.arg.isWhole) state.isWhole = true;
      })
      .addMatcher(isAnyOf(loadProfile.rejected, updateProfile.rejected), (state, { payload, error }) => {
        if (isAbortedRequest(error)) return;
        const data = firstError(payload);
        // the form takes in what is new and sends again
        if (data?.code === outdated) return void (state.status = "success");
        state.status = "error";
        state.response = { type: "error", data };
      })
      .addMatcher(isFulfilled, (state, { payload }) => {
        const entities = (payload as { entities?: Records } | undefined)?.entities;
        const format = entities?.settings?.["users.formatName"]?.value;
        if (typeof format === "string") state.settings.formatName = format;
        const news = entities && newsOf(entities, state.entity);
        if (!news?.id) return;
        // members that a reply leaves out stay: the tray asks for fewer relations than the profile's pages
        const held = state.entity?.id === news.id ? state.entity : undefined;
        const name = personName({ ...held, ...news }, state.settings.formatName);
        state.entity = mergeEntities<StoredProfile>(held ? { [held.id]: held } : {}, { [news.id]: { ...news, name } })[news.id]!;
      }),
});

export const { clearResponses } = slice.actions;
export const profileStore = addToStore({ key: "profile.common", reducer: slice.reducer });
export const readProfile = (root: Record<string, unknown>) => (root.profile as { common: ProfileState }).common;

/** A reply may come late, when somebody else has signed in: what it tells of the former user is not shown. */
export function readOwnRecord(root: { auth: Pick<AuthState, "id">; [feature: string]: unknown }): StoredProfile | null {
  const { entity } = readProfile(root);
  return root.auth.id && entity?.id !== root.auth.id ? null : entity;
}
