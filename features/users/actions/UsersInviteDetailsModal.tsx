/*
 * Presents a single invitation as a list of labelled rows. The invitation arrives complete as the
 * data of the dialog but refers to the role and the sender by id, so both records are loaded first
 * and their names are then read from the shared state. Until both have arrived, the box stays in
 * its loading state.
 */
import { CalendarClockRegular, CalendarCancelRegular, MailRegular, PersonRegular, ShieldPersonRegular } from "@fluentui/react-icons";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { useRoleOperations } from "#features/roles/public.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { useCurrentModal } from "#kit/modal/CurrentModal.tsx";
import { DateTimeText } from "#kit/text/DateTimeText.tsx";
import { useUserOperations } from "../store.ts";
import type { Invitation } from "./invitations.ts";

/** Shows the details of an invitation: who sent it, the role and the expiry date. */
export function UsersInviteDetailsModal() {
  const { t } = useTranslation("users");
  const { createdAt, expiry, payload } = useCurrentModal<Invitation>().data;
  const { email, roleId, invitedBy } = payload;
  const roles = useRoleOperations();
  // without relations, since only the person's name is shown
  const users = useUserOperations([]);
  const { timezone } = useTimezone();
  // One flag covers both requests, so the box does not switch from loading to its content while
  // one of the names is still pending.
  const [isLoaded, setLoaded] = useState(false);

  useEffectOn(() => {
    // An invitation without a role puts the empty id itself into the array, which Promise.all
    // treats as already resolved. In that case only the sender is waited for.
    void Promise.all([roleId && roles.load(roleId), users.load(invitedBy)]).then(() => setLoaded(true));
  }, [roleId, invitedBy]);

  // Passes null through instead of rendering a date, so an invitation without an expiry leaves
  // that text empty.
  const dateTime = (value: string | null) => value && <DateTimeText value={value} timezone={timezone} />;
  const tooltip = (name: string) => t(`users:modals.inviteDetails.iconTooltip.${name}`);
  return (
    <div className="px-2 pb-4">
      <InfoBox
        disableShadow
        status={isLoaded ? undefined : "loading"}
        listClassName="grid-cols-1"
        list={[
          { icon: MailRegular, tooltip: tooltip("email"), text: email },
          { icon: ShieldPersonRegular, tooltip: tooltip("role"), text: roleId && roles.get(roleId)?.name },
          { icon: PersonRegular, tooltip: tooltip("invitedBy"), text: users.get(invitedBy)?.name },
          { icon: CalendarClockRegular, tooltip: tooltip("invitationDate"), text: dateTime(createdAt) },
          { icon: CalendarCancelRegular, tooltip: tooltip("expiresDate"), text: dateTime(expiry) },
        ]}
      />
    </div>
  );
}
