import { useCallback } from "react";
import type { Id, Records } from "#common/api.ts";
import { token } from "#common/records/token.ts";
import { declareList } from "#core/entity/lists.ts";
import type { RecordWith } from "#core/records/joined.ts";
import { get, patch, post, remove } from "#core/requests/requests.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { useClientUrl } from "#core/session/useClientUrl.ts";
import { showUserMessage } from "../store.ts";

const path = ["users", "common", "invite"];

/** Invitation of a person who has no employee record yet. */
export type Invitation = RecordWith<"token"> & {
  payload: { email: string; roleId: Id | null; hireDate: string | null; invitedBy: Id };
};

const useTokens = declareList({ key: "users.invitations", path: "/users/common/invite", record: token });

export function useInvitations() {
  const { list, ...rest } = useTokens({ autoload: true });
  return { ...rest, list: list as Invitation[] };
}

type NewInvitation = { role_id: Id; hireDate: string; email: string; sendToEmail: true };
type Repetition = Pick<Invitation, "id" | "token"> & { role?: Id; hireDate?: string };

const { useRequests } = declareRequests(
  "users.invite",
  {
    invite: async (values: NewInvitation) => (await post<{ link: string }>(path, values)).result.link,
    /** Sends the email again, with changed values. `entities` updates the list and the dialog that opens from it. */
    repeat: async ({ id, token: oldToken, ...changes }: Repetition) => {
      await patch([...path, id], changes);
      const { entities } = await get<Id[]>(path).catch(() => ({ entities: {} as Records }));
      return { entities, token: entities.token?.[id]?.token ?? oldToken };
    },
    withdraw: async (id: Id) => void (await remove([...path, id])),
  },
  // the message about an invitation has no placeholder to fill
  { successMessages: { invite: () => "" }, showMessage: showUserMessage },
);
export const useInvite = useRequests;

/** Returns a function that returns the URL at which an invited person signs up. */
export function useInvitationUrl() {
  const clientUrl = useClientUrl();
  return useCallback((token: string) => `${clientUrl}/auth/registration?invite=${token}`, [clientUrl]);
}
