/*
 * Warns in the form if the typed email address already belongs to another employee, with a link to
 * that employee. The debounced check calls `look`, which asks the service for the id behind the
 * address and stores the answer in local state. The alert is then derived from that answer and the
 * current field value on each render.
 */
import Alert from "@mui/material/Alert";
import { useState } from "react";
import { useWatch } from "react-hook-form";
import { Trans, useTranslation } from "react-i18next";
import { Link } from "react-router";
import type { ApiEnvelope, Id } from "#common/api.ts";
import { unpack } from "#core/requests/action.ts";
import { declareRequests } from "#core/requests/declareRequests.ts";
import { httpClient } from "#core/requests/http.ts";
import { DebouncedFieldCheck } from "#kit/form/DebouncedFieldCheck.tsx";
import { users } from "../store.ts";
import { useFormAccess } from "./access.ts";

const { useRequests } = declareRequests(
  "users.email",
  {
    // Encoding keeps the address in one segment of the path, even if it contains a slash or a
    // question mark.
    find: async (address: string, signal) =>
      unpack(
        (await httpClient.get<ApiEnvelope<Id | null>>(`/users/email/${encodeURIComponent(address)}`, { signal, background: true })).data,
      ),
  },
  { tell: users.store.item.actions.touchResponse },
);

/** Says whose address it is that was just typed. */
export function EmailNotice() {
  const { t } = useTranslation("users");
  const { item } = useFormAccess();
  const { find } = useRequests();
  const email = useWatch({ name: "email" });
  // The id is kept together with the address it was requested for, so that an answer can be told
  // apart from one for an earlier input.
  const [found, setFound] = useState<{ email: string; id: Id | null }>();

  async function look(address: string) {
    // a candidate's address may be that of an employee all the same
    if (address === item?.email && !item.candidate) return;
    const reply = await find(address);
    // An empty reply is stored as null, which counts as an address that is not taken.
    setFound({ email: address, id: reply?.result ?? null });
  }
  // The alert disappears as soon as the user types on, because the stored address no longer
  // matches. The edited employee's own id does not count, and without an item any id that was
  // found does.
  const isTaken = found?.email === email && found?.id && found.id !== item?.id;
  return (
    <DebouncedFieldCheck name="email" checkCallback={look}>
      {isTaken && (
        <Alert severity="error" variant="outlined" className="md:col-span-full">
          <Trans
            t={t}
            i18nKey="users:components.form.validation.email.isRegistered"
            components={[<Link key="link" to={`/users/${found.id}`} className="underline" />]}
          />
        </Alert>
      )}
    </DebouncedFieldCheck>
  );
}
