import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { employeeAsks, type Employee } from "#core/records/employee.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { changedFields, useCompanyFields, useFilledFields } from "#features/fields/public.ts";
import { useProfile } from "#features/profile/public.ts";
import { useSettings } from "#features/settings/public.ts";
import { CardStack } from "#kit/card/CardStack.tsx";
import { DraftsSaveButton } from "#kit/drafts/DraftsSaveButton.tsx";
import { useDrafts } from "#kit/drafts/useDrafts.ts";
import { FormSaveButton } from "#kit/form/FormSaveButton.tsx";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { RequiredFieldsInfo } from "#kit/form/RequiredFieldsInfo.tsx";
import { useBothChanges } from "#kit/form/useBothChanges.ts";
import { useRecordForm } from "#kit/form/useRecordForm.ts";
import { CancelButton } from "#kit/page/CancelButton.tsx";
import { FormStrip } from "#kit/page/FormStrip.tsx";
import { PersonCards, toPersonBody } from "#kit/person/form/cards.tsx";
import { FormGate, isKnown } from "#kit/person/form/FormGate.tsx";
import { fullName, listsOf } from "#kit/person/form/values.ts";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import { useUsersSettings } from "../names.ts";
import { useUser, useUserOperations } from "../store.ts";
import { useToday } from "../useToday.ts";
import { accessOf, FormAccessContext } from "./access.ts";
import { employeeCards } from "./cards.tsx";
import { employeeSchema } from "./rules.ts";
import { emptyValues, startValues, toCopy, toValues, type FormValues } from "./values.ts";

type Props = RecordFormProps<Employee>;
const lists = listsOf(emptyValues);
const parts = { fieldGroups: changedFields };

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

function Form({ section, mode, item, status, draftId, onSubmit }: Props) {
  const { t } = useTranslation("users");
  const { id: viewer, permissions } = useAuth();
  const { data: settings } = useSettings();
  const { defaultRoleId, tagsEnabled } = useUsersSettings().item;
  const { data: profile, load: loadProfile } = useProfile(employeeAsks);
  const today = useToday();
  const hasTags = tagsEnabled?.toLowerCase() === "true";
  const access = useMemo(() => accessOf({ id: viewer, permissions }, { mode, item, hasTags }), [viewer, permissions, mode, item, hasTags]);
  const schema = useMemo(() => employeeSchema(access, today, t), [access, today, t]);
  const start = startValues({
    today,
    roleId: defaultRoleId,
    currency: settings?.["main.currency"]?.toString(),
    officeId: access.can("users.location.other.write") ? undefined : profile?.locationId,
  });
  const fields = useCompanyFields("users", access.isNew && access.may("fieldGroups"));
  const draft = useDrafts({ id: draftId, type: section.drafts, mode });

  const { methods, submit, guard, saving } = useRecordForm<Employee, FormValues>({
    mode,
    item,
    status,
    empty: fields ? { ...emptyValues, fieldGroups: fields } : emptyValues,
    presets: start,
    schema,
    draft,
    nameOf: fullName,
    toValues: (record) => (mode === "copy" ? toCopy(record, start, access) : toValues(record)),
    async onSubmit(values, changes) {
      const names = Object.keys(access.isNew ? emptyValues : changes);
      const joined = await withOthers(values, (name) => name in changes);
      if (!joined) return undefined;
      const zone = values.timezone || settings?.["main.timezone"]?.toString() || null;
      const saved = await onSubmit(toPersonBody(employeeCards, { ...joined.values, timezone: zone }, [...names, "timezone"], access));
      // the menu and the tray show the user by the profile
      if (saved && access.isOwn) void loadProfile();
      return saved;
    },
  });
  useFilledFields(methods, fields);
  const known = mode === "edit" ? item : undefined;
  const withOthers = useBothChanges(methods, { draft, lists, parts, item: known, toValues, records: useUserOperations() });
  const isAwaited = mode === "edit" && !item;
  const wayOut = item && mode === "edit" ? `${section.address}/${item.id}` : section.address;

  return (
    <FormAccessContext value={access}>
      <FormWrapper methods={methods} formProps={{ onSubmit: submit }} className="flex flex-1 flex-col gap-4">
        <CardStack>
          <PersonCards feature="users" cards={employeeCards} access={access} isAwaited={isAwaited} />
        </CardStack>
        <RequiredFieldsInfo />
        <FormStrip start={<DraftsSaveButton draft={draft} name={fullName} urlNavigate={wayOut} confirm={guard} />}>
          <CancelButton urlNavigate={wayOut} />
          <FormSaveButton mode={mode} status={saving} disabled={isAwaited} />
        </FormStrip>
      </FormWrapper>
    </FormAccessContext>
  );
}
