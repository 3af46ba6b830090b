// `dialogs.tsx` loads this module on demand.
export { UsersActivateModal } from "./UsersActivateModal.tsx";
export { UsersChangePasswordModal } from "./UsersChangePasswordModal.tsx";
export { UsersDismissModal } from "./UsersDismissModal.tsx";
export { UsersInviteDetailsModal } from "./UsersInviteDetailsModal.tsx";
export { UsersInviteModal } from "./UsersInviteModal.tsx";
