import { useEffect } from "react";
import { useTranslation } from "react-i18next";
import { Outlet, useLocation, useNavigate } from "react-router";
import { getErrorMessage } from "#core/requests/errors.ts";
import { useAuth, useAuthResponse } from "#core/session/useAuth.ts";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";

export function AuthRoot() {
  const { token, checked, check } = useAuth();
  const { response, clear } = useAuthResponse();
  const { t } = useTranslation("auth");
  const { show } = useSnackbarInitiator();
  const navigate = useNavigate();
  const from = (useLocation().state as { from?: string } | null)?.from ?? "/";

  useEffect(() => {
    if (!response?.data?.name) return;
    const { name } = response.data;
    const message = getErrorMessage(response.data, {
      fallback: () => t(`auth:module.notification.${name}.message`, { message: response.data?.message }),
    });
    show({ title: t(`auth:module.notification.${name}.title`), message }, response.type);
    if (response.data.code !== 403) clear();
  }, [response]);

  useEffect(() => {
    if (checked) void navigate(from, { replace: true });
    else if (token) void check();
  }, [checked, token]);

  if (token || checked) return null;
  return (
    <div className="grid min-h-full place-items-center bg-surface">
      <Outlet />
    </div>
  );
}
