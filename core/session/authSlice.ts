import { createSlice, type PayloadAction } from "@reduxjs/toolkit";
import type { ApiEnvelope, SessionInfo, TenantModule } from "#common/api.ts";
import type { SliceResponse } from "../entity/itemSlice.ts";
import { isSame } from "../lib/same.ts";
import { firstError, requestAction } from "../requests/action.ts";
import { updateCapabilities } from "../requests/capabilities.ts";
import { toErrorResult, type RequestError, type RequestStatus } from "../requests/errors.ts";
import { httpClient } from "../requests/http.ts";
import { post } from "../requests/requests.ts";
import { clear } from "../state/coreSlice.ts";
import type { AppDispatch } from "../state/hooks.ts";

export type Invitation = { token: string; payload?: { email?: string } | null };
export type SignUpDraft = { firstName?: string; lastName?: string; rememberMe?: boolean; terms?: boolean };

type UnsavedInput = { drafts: Record<string, unknown>; unsent: Record<string, object> };

export type AuthState = {
  response: SliceResponse | null;
  status: RequestStatus;
  id: string | null;
  token: string | null;
  /** Token for URLs of images and files. Some servers replace it with every refresh. */
  view: string | null;
  /** Identifies the session in all tabs, until it ends. */
  session: string | null;
  refresh: string | null;
  /** Token of a link for setting a new password. */
  restore: string | null;
  /** Whether the service refused the `restore` token. */
  restoreRefused: boolean;
  invite: Invitation | null;
  /** Id of the session's user, also before the session is confirmed. */
  holder: string | null;
  /** Reason why the service ended the last session, until the next sign-in. */
  farewell: string | null;
  /** Drafts and unsent texts of the last session, available only to the same user. */
  left: (UnsavedInput & { user: string }) | null;
  /** Whether the session was confirmed since the client started. */
  checked: boolean;
  permissions: string[];
  form: SignUpDraft;
  modules: TenantModule[];
  host: string;
  demoOnboardingCompleted: boolean | null;
  demoMode: boolean | null;
  demoLoading: boolean | null;
  tenantCreatedAt: string | null;
};

const initialState: AuthState = {
  response: null,
  status: "unset",
  id: null,
  token: null,
  view: null,
  session: null,
  refresh: null,
  restore: null,
  restoreRefused: false,
  invite: null,
  holder: null,
  farewell: null,
  left: null,
  checked: false,
  permissions: [],
  form: {},
  modules: [],
  host: "",
  demoOnboardingCompleted: null,
  demoMode: null,
  demoLoading: null,
  tenantCreatedAt: null,
};

export const authStoreKey = "auth";
export const authPersistKeys = ["token", "refresh", "view", "session", "holder", "farewell", "left"] as const;
/** Saved part of a session, shared by all tabs. */
export type SavedSession = Pick<AuthState, (typeof authPersistKeys)[number]>;

type SessionKeys = Partial<Pick<AuthState, "session" | "view">>;
/** Returns what identifies a session. Another client may have saved it without its `session`. */
export const sessionKeyOf = ({ session, view }: SessionKeys = {}) => session || view || null;

const encode = encodeURIComponent;

type SessionResponse = { data?: Partial<SessionInfo> | null; meta?: ApiEnvelope["meta"] } | null | undefined;

/** Returns the session in a response. Without one, the request has failed, whatever its status. */
function requireSession(response: SessionResponse, property: "id" | "token") {
  const session = response?.data;
  if (!session?.[property]) throw new Error("The response contains no session");
  // Every session starts here, so a server that lists no capabilities has none, even if an earlier one at this URL had.
  updateCapabilities({ core: {}, ...response?.meta });
  return session;
}

type Credentials = { email: string; password: string; rememberMe: boolean };
type SignUp = { invite?: string; firstName: string; lastName: string; password: string; rememberMe: boolean };

export const authActions = {
  login: requestAction("auth/login", async (values: Credentials) =>
    requireSession((await httpClient.post<SessionResponse>("/auth", values)).data, "token"),
  ),
  // `post` recognizes a repeated request: after a lost response, the link is used already.
  registration: requestAction("auth/registration", async ({ invite, ...values }: SignUp) => {
    const options = { params: { invite }, hasNoRecords: true };
    const { result, meta } = await post<Partial<SessionInfo>>(["auth", "registration"], values, options);
    return requireSession({ data: result, meta }, "token");
  }),
  invite: requestAction("auth/invite", async (token: string) => {
    const { data } = await httpClient.get<{ data?: Invitation | null }>(`/auth/invite/${encode(token)}`);
    if (!data?.data) throw new Error("The response contains no invitation");
    return data.data;
  }),
  restore: requestAction("auth/restore", async ({ email }: { email: string }) => void (await httpClient.post("/auth/restore", { email }))),
  reset: requestAction(
    "auth/reset",
    async ({ restore, password }: { restore: string; password: string }) =>
      void (await post(["auth", "reset"], { password }, { params: { restore } })),
  ),
  checkRestore: requestAction(
    "auth/checkRestore",
    async ({ restore }: { restore: string }) => void (await httpClient.get(`/auth/reset?restore=${encode(restore)}`)),
  ),
  check: requestAction("auth/check", async ({ view }: Pick<AuthState, "view" | "session">) =>
    requireSession((await httpClient.get<SessionResponse>(sessionCheckPath + encode(view ?? ""))).data, "id"),
  ),
};

export const sessionCheckPath = "/auth/?view=";

/** Confirms the current session, and updates the permissions. */
export const checkSession = () => (dispatch: AppDispatch, getState: () => { auth: AuthState }) => {
  const { view, session } = getState().auth;
  return dispatch(authActions.check({ view, session }));
};

const sessionDetails = (info: Partial<SessionInfo>) => ({
  id: info.id ?? null,
  holder: info.id ?? null,
  permissions: info.permissions ?? [],
  modules: info.modules ?? [],
  host: info.host ?? "",
  demoOnboardingCompleted: info.demoOnboardingCompleted ?? null,
  demoMode: info.demoMode ?? null,
  demoLoading: info.demoLoading ?? null,
  tenantCreatedAt: info.tenantCreatedAt ?? null,
  checked: true,
});

const tokens = (info: Partial<SessionInfo>) => ({
  token: info.token ?? null,
  view: info.view ?? null,
  ...(info.refresh && { refresh: info.refresh }),
});

/** Updates the session. Unchanged values keep their identity, which avoids re-renders. */
function applyChanges(state: AuthState, changes: Partial<AuthState>) {
  const changed = Object.entries(changes).filter(([property, value]) => !isSame(state[property as keyof AuthState], value));
  Object.assign(state, Object.fromEntries(changed));
}

/** Restores saved texts only for the user who wrote them. */
const restoreInput = ({ left }: AuthState, { id }: Partial<SessionInfo>) => ({ farewell: null, left: left?.user === id ? left : null });

const successResponse = (name: string, message?: string): SliceResponse => ({ type: "success", data: { name, message } });
const errorResponse = (payload: unknown) => ({ type: "error", data: firstError(payload) }) satisfies SliceResponse;

/** Name of the error if the service rejects a link. Other requests can fail with the same status, for example without a company. */
export const linkErrorName = "link";

/** Checks whether a request failed with 401, the only status that ends a session. The store removes its error from the payload. */
const isSessionRejected = (payload: unknown) => !firstError(payload);

const [invalidValues, tooManyRequests] = [422, 429];

/** Checks whether the service rejected a link. Other failures leave open whether the link is valid. */
function isLinkRejected(payload: unknown) {
  const code = isSessionRejected(payload) ? 401 : firstError(payload)!.code;
  return code >= 400 && code < 500 && code !== tooManyRequests;
}

/** Checks whether the link was rejected when it was used. The service may accept it with other values. */
const isUseRejected = (payload: unknown) => isLinkRejected(payload) && firstError(payload)?.code !== invalidValues;

function linkErrorResponse(payload: unknown, isRejected: boolean): SliceResponse {
  const data: RequestError = firstError(payload) ?? toErrorResult(undefined).error;
  return { type: "error", data: isRejected ? { ...data, name: linkErrorName } : data };
}

export const authSlice = createSlice({
  name: authStoreKey,
  initialState,
  reducers: {
    clearResponses: (state) => void (state.response = null),
    setFormValues: (state, { payload }: PayloadAction<SignUpDraft>) => void (state.form = payload),
    setInviteToken(state, { payload }: PayloadAction<Invitation | null>) {
      state.invite = payload;
      // The reason why an invitation was rejected must not appear on the next page.
      if (state.response?.type === "error") state.response = null;
    },
    setRestoreToken(state, { payload }: PayloadAction<string | null>) {
      state.restore = payload;
      state.restoreRefused = false;
    },
    /** Keeps the page, but removes the tokens, so that it can neither send requests nor refresh the session. */
    forgetTokens: (state) => void Object.assign(state, { token: null, refresh: null, view: null, session: null }),
    /** Uses the tokens of another tab, which has renewed the session, or where the same user signed in again. */
    applyTokens(state, { payload: { token, refresh, view, session } }: PayloadAction<SavedSession>) {
      // If the session was about to end, it continues, and the input stays where it was.
      const isEnding = state.farewell !== null;
      Object.assign(state, { token, refresh, view, session, ...(isEnding && { farewell: null, left: null }) });
    },
    /** Replaces the state by the saved session. */
    applySession: (_, { payload }: PayloadAction<Partial<SavedSession>>) => ({ ...initialState, ...payload }),
    /** Adds texts that another tab has saved. An equal value is saved again, because the other tab may have replaced it. */
    applySavedInput: (state, { payload }: PayloadAction<AuthState["left"]>) => void (state.left = payload),
    /** Keeps the service's reason and the user's unsaved input for the next sign-in. `clear` then ends the session. */
    saveForNextSignIn(state, { payload: { reason, drafts, unsent } }: PayloadAction<UnsavedInput & { reason: string }>) {
      state.farewell = reason;
      if (state.holder && Object.keys({ ...drafts, ...unsent }).length > 0) state.left = { user: state.holder, drafts, unsent };
    },
    clearSavedInput: (state) => void (state.left = null),
    /** Applies a refreshed session. What the response lacks has not changed. */
    touchToken(state, { payload }: PayloadAction<Partial<SessionInfo>>) {
      const { id, holder, view, permissions, modules, host } = state;
      applyChanges(state, {
        ...sessionDetails({ permissions, modules, host, ...payload }),
        ...tokens(payload),
        ...(!payload.id && { id, holder }),
        ...(!payload.view && { view }),
        session: sessionKeyOf(state.token ? state : payload),
      });
    },
  },
  extraReducers(builder) {
    const { login, registration, invite, restore, reset, checkRestore, check } = authActions;
    for (const action of [login, registration, invite, restore, reset, check])
      builder.addCase(action.pending, (state) => void (state.status = "loading"));

    builder
      // Without a farewell, the session was ended by the user, whose texts are not saved.
      .addCase(clear, ({ farewell, left }) => ({ ...initialState, farewell, left: farewell === null ? null : left }))
      .addCase(
        login.fulfilled,
        (state, { payload, meta }) =>
          void Object.assign(state, sessionDetails(payload), tokens(payload), restoreInput(state, payload), {
            status: "success",
            session: meta.requestId,
          }),
      )
      .addCase(login.rejected, (state, { payload }) => {
        const response = errorResponse(payload);
        // Does not reveal whether email or password was wrong. Some servers respond with 401.
        if (isSessionRejected(payload) || response.data?.name === "validation")
          response.data = { code: 422, name: "authorisation", message: "" };
        Object.assign(state, { status: "error", response });
      })
      .addCase(
        registration.fulfilled,
        (state, { payload, meta }) =>
          void Object.assign(state, sessionDetails(payload), tokens(payload), restoreInput(state, payload), {
            status: "success",
            session: meta.requestId,
            form: {},
            invite: null,
            response: successResponse("created"),
          }),
      )
      .addCase(
        registration.rejected,
        (state, { payload }) =>
          void Object.assign(state, { status: "error", response: linkErrorResponse(payload, isUseRejected(payload)) }),
      )
      .addCase(
        invite.rejected,
        (state, { payload }) =>
          void Object.assign(state, { status: "error", response: linkErrorResponse(payload, isLinkRejected(payload)) }),
      )
      .addCase(invite.fulfilled, (state, { payload }) => void Object.assign(state, { status: "success", invite: payload, response: null }))
      .addCase(
        restore.fulfilled,
        (state, { meta }) => void Object.assign(state, { status: "success", response: successResponse("restore", meta.arg.email) }),
      )
      .addCase(reset.fulfilled, (state) => void Object.assign(state, { status: "success", response: successResponse("reset") }))
      .addCase(restore.rejected, (state, { payload }) => void Object.assign(state, { status: "error", response: errorResponse(payload) }))
      .addCase(
        reset.rejected,
        (state, { payload }) =>
          void Object.assign(state, {
            status: "error",
            response: linkErrorResponse(payload, isUseRejected(payload)),
            // The link was used or expired while the user was typing.
            restoreRefused: isUseRejected(payload),
          }),
      )
      .addCase(
        checkRestore.rejected,
        (state, { payload }) =>
          void Object.assign(state, {
            status: "error",
            response: linkErrorResponse(payload, isLinkRejected(payload)),
            restoreRefused: isLinkRejected(payload),
          }),
      )
      .addCase(check.fulfilled, (state, { payload, meta }) => {
        // Ignores responses for an earlier session.
        if (!state.token || sessionKeyOf(meta.arg) !== sessionKeyOf(state)) return;
        applyChanges(state, { ...sessionDetails(payload), status: "success" });
      })
      .addCase(check.rejected, (state, { payload, meta }) => {
        if (sessionKeyOf(meta.arg) !== sessionKeyOf(state)) return;
        Object.assign(state, { status: "error", response: errorResponse(payload) });
        if (!isSessionRejected(payload)) return;
        // Keeps the permissions until the sign-in page has replaced the current one.
        const { permissions } = state;
        Object.assign(state, sessionDetails({}), { permissions, token: null, view: null, session: null, refresh: null, checked: false });
      });
  },
});

/** Checks whether the session allows saving list settings and drafts of a kind. */
export function hasSessionAccess({
  state,
  module,
  permissions,
}: {
  state: { auth: AuthState };
  /** Required module, or several of which one is sufficient. */
  module?: TenantModule | TenantModule[];
  permissions?: string[];
}) {
  const { auth } = state;
  const hasModule = !module || [module].flat().some((name) => auth.modules.includes(name));
  const hasPermission = !permissions || auth.permissions.includes("all") || permissions.some((key) => auth.permissions.includes(key));
  return !!auth.token && hasModule && hasPermission;
}
