import { useMemo } from "react";
import { isTrueString } from "#core/forms/values.ts";
import type { Employee } from "#core/records/employee.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { useCandidateOperations, type CandidateEntry } from "#features/candidates/public.ts";
import { useCompanyFields } from "#features/fields/public.ts";
import { useProfile } from "#features/profile/public.ts";
import { useCompanyToday, useSettings } from "#features/settings/public.ts";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { useCopySource } from "#kit/form/useCopySource.ts";
import { FormGate, hasFinishedLoading } from "#kit/person/form/FormGate.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import { useCanChange } from "../useCanChange.ts";
import { useUsersSettings } from "../usersSettings.ts";
import { useUser, useUserOperations } from "../store.ts";
import { accessOf } from "./access.ts";
import { employeeCards } from "./cards.tsx";
import { EmployeeForm } from "./EmployeeForm.tsx";
import { newEmployeeValues, toCopy } from "./values.ts";

// `waitUntilReady` calls it before the form renders
export { ready } from "#kit/person/form/formExtensions.ts";

type Props = RecordFormProps<Employee>;

const alwaysSent = ["timezone"];

/** Converts a candidate to an employee for the form. Custom fields are omitted, since employees have different ones. */
const toEmployee = (candidate: CandidateEntry) =>
  ({
    ...candidate,
    linkedVacancies: undefined,
    fieldsValues: undefined,
    candidate: { id: candidate.id, name: candidate.name },
  }) as unknown as Employee;

/** Shows the employee form once its initial values are loaded. If the URL names a candidate, they are the candidate's. */
export function UsersForm(pageProps: Props) {
  const { item: candidate, isLoading, retry } = useCopySource("candidate", useCandidateOperations());
  const hired = useMemo(() => candidate && toEmployee(candidate), [candidate]);
  const props: Props = hired ? { ...pageProps, mode: "copy", item: hired } : pageProps;
  const { load } = useUser();
  const settings = useSettings();
  const profile = useProfile();
  const canChange = useCanChange();
  const hasInitialValues =
    !isLoading && hasFinishedLoading(settings.data, settings.status) && hasFinishedLoading(profile.data, profile.status);
  if (retry) return <LoadErrorMessage retry={retry} />;
  return (
    <FormGate
      {...props}
      // whether the user can edit an employee can depend on the user's office, which comes with the profile
      canEdit={props.item && profile.data ? canChange(props.item) : undefined}
      hasInitialValues={hasInitialValues}
      url={props.section.url}
      load={load}
    >
      {(item) => <Form {...props} item={item} />}
    </FormGate>
  );
}

function Form({ section, onSubmit, ...formProps }: Props) {
  const { mode, item } = formProps;
  const { id, permissions } = useAuth();
  const { data: settings } = useSettings();
  const { defaultRoleId, tagsEnabled } = useUsersSettings();
  const { data: profile, load: loadProfile } = useProfile();
  const hasTags = isTrueString(tagsEnabled);
  const access = useMemo(() => accessOf({ id, permissions }, { mode, item, hasTags }), [id, permissions, mode, item, hasTags]);
  const initialValues = newEmployeeValues({
    today: useCompanyToday(),
    roleId: defaultRoleId,
    currency: settings?.["main.currency"]?.toString(),
    officeId: access.can("users.location.other.write") ? undefined : profile?.locationId,
  });
  return (
    <EmployeeForm
      {...formProps}
      access={access}
      cards={employeeCards}
      type={section.draftType}
      records={useUserOperations()}
      presets={initialValues}
      fields={useCompanyFields("users", access.isNew && access.canEdit("fieldGroups"))}
      alwaysSent={alwaysSent}
      toValues={mode === "copy" ? (record) => toCopy(record, initialValues, access) : undefined}
      url={section.url}
      save={async ({ timezone, ...body }, baseVersion) => {
        // employees without a time zone get the company's; undefined means that the user cannot edit the field
        const companyZone = settings?.["main.timezone"]?.toString() || null;
        const zone = timezone === undefined ? {} : { timezone: timezone || companyZone };
        const saved = await onSubmit({ ...body, ...zone }, baseVersion);
        // the menu and the tray icon show the user's profile, so it has to be reloaded
        if (saved && access.isOwn) void loadProfile();
        return saved;
      }}
    />
  );
}
