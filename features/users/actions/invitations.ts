import type { Id } from "#common/api.ts";
import { token } from "#common/records/token.ts";
import { declareList } from "#core/entity/lists.ts";
import type { RecordWith } from "#core/records/joined.ts";
import { patch, post, remove } from "#core/requests/requests.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { showUserMessage } from "../store.ts";

const path = ["users", "common", "invite"];

/** Invitation of a person who has no employee record yet. */
export type Invitation = RecordWith<"token"> & {
  /** URL at which the person signs up. */
  link: string;
  payload: { email: string; roleId: Id | null; hireDate: string | null; invitedBy: Id };
};

const useTokens = declareList({ key: "users.invitations", path: "/users/common/invite", record: token });

export function useInvitations() {
  const { list, ...rest } = useTokens({ autoload: true });
  return { ...rest, list: list as Invitation[] };
}

type NewInvitation = { role_id: Id; hireDate: string; email: string; sendToEmail: true };
type Changes = { role?: Id; hireDate?: string };

const { useRequests } = declareRequests(
  "users.invite",
  {
    invite: async (values: NewInvitation) => (await post<{ link: string }>(path, values)).result.link,
    /** Sends the email again, with changed values. `entities` updates the list and the dialog that opens from it. */
    repeat: async ({ id, ...changes }: Changes & { id: Id }) => {
      const { entities } = await patch([...path, id], changes);
      return { entities, link: (entities.token![id] as Invitation).link };
    },
    withdraw: async (id: Id) => void (await remove([...path, id])),
  },
  // the message about an invitation has no placeholder to fill
  { successMessages: { invite: () => "" }, showMessage: showUserMessage },
);
export const useInvite = useRequests;
