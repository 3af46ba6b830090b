import { useCallback, useMemo } from "react";
import type { SessionInfo } from "#common/api.ts";
import { noop } from "../requests/errors.ts";
import { clear } from "../state/coreSlice.ts";
import { useAppSelector, useAppStore } from "../state/hooks.ts";
import { authActions, authSlice, checkSession, linkErrorName, type Invitation, type SignUpDraft } from "./authSlice.ts";
import { can, type PermissionQuery } from "./can.ts";

const { setFormValues, setInviteToken, setRestoreToken, touchToken, clearResponses } = authSlice.actions;
/** Debounce in milliseconds before the sign-up form is stored. */
const saveDelay = 400;

/** Returns the current user, their permissions, and the operations for signing in and out. */
export function useAuth() {
  const auth = useAppSelector((state) => state.auth);
  const store = useAppStore();

  const operations = useMemo(() => {
    const { dispatch, getState } = store;
    return {
      /** The latest tokens, for callbacks that outlive a render. */
      tokenRef: {
        get current() {
          return getState().auth.token;
        },
      },
      refreshTokenRef: {
        get current() {
          return getState().auth.refresh;
        },
      },
      login: (email: string, password: string, rememberMe: boolean) =>
        dispatch(authActions.login({ email, password, rememberMe })).unwrap(),
      check: () => dispatch(checkSession()).unwrap().catch(noop),
      registration: (invite: string | undefined, values: { firstName: string; lastName: string; password: string; rememberMe: boolean }) =>
        dispatch(authActions.registration({ invite, ...values }))
          .unwrap()
          .catch(noop),
      getInviteToken: (token: string) => dispatch(authActions.invite(token)).unwrap().catch(noop),
      /** Resolves to whether the email was sent. */
      restorePassword: async (email: string) => authActions.restore.fulfilled.match(await dispatch(authActions.restore({ email }))),
      /** Resolves to whether the password was changed. */
      resetPassword: async (restore: string, password: string) =>
        authActions.reset.fulfilled.match(await dispatch(authActions.reset({ restore, password }))),
      checkRestoreToken: (restore: string) => dispatch(authActions.checkRestore({ restore })).unwrap().catch(noop),
      /** Removes the tokens and all other state, without a request. */
      logout: () => void dispatch(clear()),
      saveForm(values: SignUpDraft) {
        const timer = setTimeout(() => dispatch(setFormValues(values)), saveDelay);
        return () => clearTimeout(timer);
      },
      setInviteToken: (value: Invitation | null) => void dispatch(setInviteToken(value)),
      setRestoreToken: (value: string | null) => void dispatch(setRestoreToken(value)),
      updateTokenInfo: (info: Partial<SessionInfo>) => void dispatch(touchToken(info)),
    };
  }, [store]);

  const canDo = useCan();
  return useMemo(() => {
    const { refresh: refreshToken, response: _response, ...state } = auth;
    return {
      ...state,
      refreshToken,
      ...operations,
      isOwner: state.permissions.includes("owner"),
      can: canDo,
    };
  }, [auth, operations, canDo]);
}

/** Returns the permission check for the current user. Unlike `useAuth`, re-renders only when the permissions change. */
export function useCan() {
  const permissions = useAppSelector((state) => state.auth.permissions);
  return useCallback((query: PermissionQuery) => can(permissions, query), [permissions]);
}

export function useAuthResponse() {
  const response = useAppSelector(({ auth }) => auth.response);
  const { dispatch } = useAppStore();
  const failure = response?.type === "error" ? response.data : undefined;
  return {
    response,
    /** The password was correct, but the account is blocked. */
    isBlocked: failure?.code === 403,
    /** Reason why the service rejected the link. */
    linkError: failure?.name === linkErrorName ? failure.message : undefined,
    clear: () => void dispatch(clearResponses()),
  };
}
