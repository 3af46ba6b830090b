import { Suspense } from "react";
import { lazyNamed } from "#core/lazy.ts";

// The dialogs are loaded on demand, so that lists do not have to load their forms.
export const loadDialogs = () => import("./dialogBodies.ts");

function dialog(name: keyof Awaited<ReturnType<typeof loadDialogs>>) {
  const Body = lazyNamed(loadDialogs, name);
  return (
    <Suspense fallback={<div className="h-40" />}>
      <Body />
    </Suspense>
  );
}
export const dismissDialog = dialog("UsersDismissModal");
export const activateDialog = dialog("UsersActivateModal");
export const passwordDialog = dialog("UsersChangePasswordModal");
export const inviteDialog = dialog("UsersInviteModal");
export const inviteDetailsDialog = dialog("UsersInviteDetailsModal");
