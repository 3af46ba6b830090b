import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { employeeAsks, type Employee } from "#core/records/employee.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { useCompanyFields, useFilledFields } from "#features/fields/public.ts";
import { useProfile } from "#features/profile/public.ts";
import { useSettings } from "#features/settings/public.ts";
import { FormFrame } from "#kit/form/FormFrame.tsx";
import { useRecordForm } from "#kit/form/useRecordForm.ts";
import { PersonCards, toPersonBody } from "#kit/person/form/cards.tsx";
import { FormGate, isKnown } from "#kit/person/form/FormGate.tsx";
import { EditedPerson, emptyParts, partsOfPerson, withFormParts, withPartRules } from "#kit/person/form/parts.ts";
import { fullName } from "#kit/person/form/values.ts";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import { useUsersSettings } from "../names.ts";
import { useUser, useUserOperations } from "../store.ts";
import { useToday } from "../useToday.ts";
import { accessOf, FormAccessContext } from "./access.ts";
import { employeeCards } from "./cards.tsx";
import { employeeSchema } from "./rules.ts";
import { emptyValues, startValues, toCopy, toValues, type FormValues } from "./values.ts";

export { ready } from "#kit/person/form/parts.ts";

type Props = RecordFormProps<Employee>;

const always = ["timezone"];

/** Opens the form once it is known what it begins with. */
export function UsersForm(props: Props) {
  const { load } = useUser();
  const settings = useSettings();
  const profile = useProfile();
  const hasStart = isKnown(settings.data, settings.status) && isKnown(profile.data, profile.status);
  return (
    <FormGate {...props} hasStart={hasStart} address={props.section.address} load={load}>
      {(item) => <Form {...props} item={item} />}
    </FormGate>
  );
}

function Form({ section, onSubmit, ...page }: Props) {
  const { mode, item } = page;
  const { t } = useTranslation("users");
  const { id: viewer, permissions } = useAuth();
  const { data: settings } = useSettings();
  const { defaultRoleId, tagsEnabled } = useUsersSettings().item;
  const { data: profile, load: loadProfile } = useProfile(employeeAsks);
  const today = useToday();
  const hasTags = tagsEnabled?.toLowerCase() === "true";
  const access = useMemo(() => accessOf({ id: viewer, permissions }, { mode, item, hasTags }), [viewer, permissions, mode, item, hasTags]);
  const schema = useMemo(() => withPartRules("users", employeeSchema(access, today, t)), [access, today, t]);
  const start = startValues({
    today,
    roleId: defaultRoleId,
    currency: settings?.["main.currency"]?.toString(),
    officeId: access.can("users.location.other.write") ? undefined : profile?.locationId,
  });
  const cards = useMemo(() => withFormParts("users", employeeCards), []);
  const fields = useCompanyFields("users", access.isNew && access.may("fieldGroups"));

  const form = useRecordForm<Employee, FormValues>({
    ...page,
    type: section.drafts,
    records: useUserOperations(),
    empty: { ...emptyValues, ...emptyParts("users"), ...(fields && { fieldGroups: fields }) },
    presets: start,
    schema,
    sends: always,
    nameOf: fullName,
    toValues: (record) => ({
      ...(mode === "copy" ? toCopy(record, start, access) : toValues(record)),
      ...partsOfPerson("users", record, mode === "copy"),
    }),
    async onSubmit(values, names, _, over) {
      const timezone = values.timezone || settings?.["main.timezone"]?.toString() || null;
      const saved = await onSubmit(toPersonBody(cards, { ...values, timezone }, names, access), over);
      // the menu and the tray show the user by the profile
      if (saved && access.isOwn) void loadProfile();
      return saved;
    },
  });
  useFilledFields(form.methods, fields);

  return (
    <FormAccessContext value={access}>
      <FormFrame form={form} address={section.address}>
        <EditedPerson value={access.isNew ? undefined : (item ?? undefined)}>
          <PersonCards feature="users" cards={cards} access={access} />
        </EditedPerson>
      </FormFrame>
    </FormAccessContext>
  );
}
