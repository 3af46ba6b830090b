/*
 * Sends a new invitation, or repeats an existing one if the dialog was opened with it. Submitting
 * swaps the form for the link box at once, which stays disabled until the response supplies the
 * link. A failed request brings the form back. Once the link is there, the buttons of the dialog
 * are reduced to a single one for closing.
 */
import { formResolver } from "#kit/form/formResolver.ts";
import Alert from "@mui/material/Alert";
import { useEffect, useState } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { day, text } from "#common/record.ts";
import { pickDirtyValues } from "#core/forms/values.ts";
import { useCan } from "#core/session/useAuth.ts";
import { RolesSingleSelectField } from "#features/roles/public.ts";
import { DateField } from "#kit/form/DateField.tsx";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { recordSchema } from "#kit/form/recordSchema.ts";
import { useCurrentModal } from "#kit/modal/CurrentModal.tsx";
import { useFindByEmail } from "../form/useFindByEmail.ts";
import { useUsersSettings } from "../usersSettings.ts";
import { useInvitationUrl, useInvite, type Invitation } from "./invitations.ts";
import { UsersInviteLinkBox } from "./UsersInviteLinkBox.tsx";
import { useDialogForm } from "#kit/modal/useDialogForm.ts";
import { EmailNotice } from "#kit/person/form/EmailNotice.tsx";

const texts = "users:modals.invite";
const schema = recordSchema(
  {
    fields: {
      role: text({ required: true }),
      // as long as the address of an employee can be
      email: text({ required: true, max: 73, format: "email" }),
      hireDate: day({ required: true }),
    },
  },
  "users",
  "modals.invite.validation",
);

/** Invites a new employee by email, or sends an invitation again. */
export function UsersInviteModal() {
  const { t } = useTranslation("users");
  const { data, update } = useCurrentModal<{ invitation?: Invitation }>();
  const { invitation } = data;
  // Its presence marks a repeated invitation throughout the form: it supplies the initial values,
  // locks the email address and adds a text to the notice about that address.
  const payload = invitation?.payload;
  const { invite, repeat } = useInvite();
  const urlOf = useInvitationUrl();
  const { defaultRoleId } = useUsersSettings();
  const findByEmail = useFindByEmail();
  // Without this permission the role field is hidden and the default role is submitted unseen. If
  // there is no default either, the required role cannot be filled in, which the error alert
  // points out.
  const canReadRoles = useCan()("roles.module.read");
  /** The invitation after submitting the form. Its link is undefined until the service responds. */
  const [sent, setSent] = useState<{ email: string; link?: string }>();
  const [isCopied, setCopied] = useState(false);
  // The role of the repeated invitation takes precedence over the one from the settings.
  const defaultRole = payload?.roleId ?? defaultRoleId ?? "";
  const methods = useForm({
    mode: "all",
    resolver: formResolver(schema),
    defaultValues: { role: defaultRole, email: payload?.email ?? "", hireDate: payload?.hireDate ?? null },
  });
  // subscribes to `dirtyFields`, which are only updated if they were read while rendering
  void methods.formState.dirtyFields;

  useDialogForm(
    methods,
    async ({ email, ...values }) => {
      // Set before the request, so the form is gone while it runs and cannot be submitted twice.
      setSent({ email });
      // only the names, since `pickDirtyValues` returns values that the schema has not converted
      const changedNames = Object.keys(pickDirtyValues(methods)) as (keyof typeof values)[];
      // Takes the converted values of the changed fields. If only the hire date was edited, this
      // is an object with just hireDate, and an unchanged form gives an empty object.
      const changes = Object.fromEntries(changedNames.map((name) => [name, values[name]]));
      // The request calls the role role_id while the form field is named role. The last argument
      // of useDialogForm pairs the two names.
      const { role: role_id, hireDate } = values;
      // Builds the link from the token in the response rather than from the one passed in, since
      // the two may differ.
      async function repeatInvitation({ id, token }: Invitation) {
        const repeated = await repeat({ id, token, ...changes });
        return repeated && urlOf(repeated.token);
      }
      const link = await (invitation ? repeatInvitation(invitation) : invite({ role_id, hireDate, email, sendToEmail: true }));
      // An undefined link means that nothing was sent. Clearing the state shows the form again
      // with its values, which live in this component and outlast the hidden fields.
      setSent(link === undefined ? undefined : { email, link });
    },
    // the action of the dialog's button
    "invite",
    { role_id: "role" },
  );
  // Runs when the link arrives, not when sending starts, so the buttons are replaced only after
  // success. Depending on the link alone keeps other changes of the state from repeating the
  // update.
  useEffect(() => {
    if (!sent?.link) return;
    const close = { title: t("core:modals.defaultClose"), action: "close", variant: "outlined" } as const;
    update({ buttons: [close], mergeStrategy: "rewrite" });
  }, [sent?.link, t, update]);

  if (sent)
    return (
      <div className="px-5 pt-1 pb-5">
        <UsersInviteLinkBox
          value={sent.email}
          link={sent.link ?? ""}
          disabled={!sent.link}
          copied={isCopied}
          onCopied={() => setCopied(true)}
        />
      </div>
    );
  return (
    <FormWrapper methods={methods} className="grid gap-5 px-5 pt-1 pb-5">
      {canReadRoles && <RolesSingleSelectField name="role" required />}
      {!canReadRoles && !defaultRole && <Alert severity="error">{t(`${texts}.alert.noRole`)}</Alert>}
      <DateField name="hireDate" required label={t(`${texts}.fieldLabel.hireDate`)} placeholder={t(`${texts}.fieldPlaceholder.hireDate`)} />
      <InputTextField name="email" type="email" required disabled={!!payload} label={t(`${texts}.inputLabel.email`)} />
      <EmailNotice feature="users" find={findByEmail} text={payload && `${texts}.alert.signedUp`} />
      <Alert severity="info">{t(`${texts}.alert.sendInvitation`)}</Alert>
    </FormWrapper>
  );
}
