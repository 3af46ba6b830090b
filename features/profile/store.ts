import { createSlice, isAnyOf, isFulfilled } from "@reduxjs/toolkit";
import type { Records } from "#common/api.ts";
import { personName } from "#common/personName.ts";
import type { User } from "#common/records/user.ts";
import type { SliceResponse, Values } from "#core/entity/itemSlice.ts";
import { employeeRequestRelations } from "#core/records/employee.ts";
import { mergeEntities } from "#core/records/mergeEntities.ts";
import { withSmallerRelations } from "#core/records/smallerRelations.ts";
import { isAbortedRequest } from "#core/requests/aborted.ts";
import { firstError, requestAction } from "#core/requests/action.ts";
import { get, patch, withConfirmation } from "#core/requests/requests.ts";
import { changeParams, withSavedRelations } from "#core/requests/savedRelations.ts";
import { outdatedStatus, type RequestStatus } from "#core/requests/errors.ts";
import type { AuthState } from "#core/session/authSlice.ts";
import { clear } from "#core/state/coreSlice.ts";
import { addToStore } from "#core/state/stores.ts";

/** Properties that only the user's own record has. */
export type OwnProperties = {
  slackChannelId?: string | null;
  /** Number of results of the tests that the user is responsible for. */
  quizzesResponsibleCount?: number;
};

/** The signed-in user's own employee record with the formatted name. */
export type StoredProfile = User & OwnProperties & { name: string };

/** @internal */
export type ProfileState = {
  response: SliceResponse | null;
  status: RequestStatus;
  entity: StoredProfile | null;
  /** Whether all lists of the profile pages are loaded. Otherwise a missing list is unknown, not empty. */
  isComplete: boolean;
  /** The company's name format from the last response. */
  settings: { formatName: string };
};

const initialState: ProfileState = { response: null, status: "unset", entity: null, isComplete: false, settings: { formatName: "" } };

const path = ["profile"];
/** Relations of employees that the profile pages do not show. */
const otherRelations = new Set(["role", "chats", "evaluation_results"]);
/** Returns the relations of the complete record. A function, because features add relations when they register. */
const completeRelations = () => [
  ...withSmallerRelations(
    "user",
    employeeRequestRelations.filter((name) => !otherRelations.has(name)),
  ),
  "quizzes_responsible_count",
];
/** Forms and menus on all pages depend on the user's office. */
const relationsOfAllPages = ["location"];

export type ProfileRequest = {
  /** Whether to load all lists, which only the profile pages need. */
  isComplete?: boolean;
  relations?: string[];
};

/** Loads the user's own record. */
export const loadProfile = requestAction(
  "profile/common/item",
  ({ isComplete = false, relations = isComplete ? completeRelations() : relationsOfAllPages }: ProfileRequest, signal) =>
    withConfirmation("profile", get(path, { params: { relations }, signal })),
);
export const updateProfile = requestAction(
  "profile/common/update",
  async ({ values, baseVersion }: { values: Values; baseVersion?: string }) => {
    const relations = completeRelations();
    return withSavedRelations(await patch(path, values, { params: changeParams({ relations }), baseVersion }), path, relations);
  },
);

/** Properties that are copied to the profile when the user's employee record changes. */
const sharedProperties = ["avatar", "firstName", "middleName", "lastName", "email", "contacts"];

/** Returns what a response of any feature contains about the signed-in user. */
function updatesOf({ profile, user }: Records, existing: StoredProfile | null): Partial<StoredProfile> | undefined {
  const [updated] = Object.values(profile ?? {});
  if (updated) return updated as Partial<StoredProfile>;
  const employee = existing ? user?.[existing.id] : undefined;
  return (
    employee &&
    Object.fromEntries(Object.entries(employee).filter(([property]) => property === "id" || sharedProperties.includes(property)))
  );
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
        // the response to an update always contains all lists
        const hasAllLists = "values" in meta.arg || meta.arg.isComplete;
        if (hasAllLists) state.isComplete = true;
      })
      .addMatcher(isAnyOf(loadProfile.rejected, updateProfile.rejected), (state, { payload, error }) => {
        if (isAbortedRequest(error)) return;
        const data = firstError(payload);
        // not shown as an error, since the form merges the new version and saves again
        if (data?.code === outdatedStatus) return void (state.status = "success");
        state.status = "error";
        state.response = { type: "error", data };
      })
      .addMatcher(isFulfilled, (state, { payload }) => {
        const entities = (payload as { entities?: Records } | undefined)?.entities;
        const format = entities?.settings?.["users.formatName"]?.value;
        if (typeof format === "string") state.settings.formatName = format;
        const updates = entities && updatesOf(entities, state.entity);
        if (!updates?.id) return;
        // keeps properties that are missing in the response: the toolbar loads fewer relations than the profile pages
        const current = state.entity?.id === updates.id ? state.entity : undefined;
        const name = personName({ ...current, ...updates }, state.settings.formatName);
        const stored = current ? { [current.id]: current } : {};
        const merged = mergeEntities<StoredProfile>(stored, { [updates.id]: { ...updates, name } });
        state.entity = merged[updates.id]!;
      }),
});

export const { clearResponses } = slice.actions;
/** @internal */
export const profileStore = addToStore({ key: "profile.common", reducer: slice.reducer });
export const readProfile = (root: Record<string, unknown>) => (root.profile as { common: ProfileState }).common;

/** Returns the profile of the signed-in user. Returns null for that of the previous user, whose response may arrive late. */
export function readOwnRecord(root: { auth: Pick<AuthState, "id">; [feature: string]: unknown }): StoredProfile | null {
  const { entity } = readProfile(root);
  const { id } = root.auth;
  // the profile may be loaded before the id is known
  if (!id) return entity;
  return entity?.id === id ? entity : null;
}
