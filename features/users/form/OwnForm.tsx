import { useMemo } from "react";
import { isTrueString } from "#core/forms/values.ts";
import type { Employee } from "#core/records/employee.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { useSettings } from "#features/settings/public.ts";
import type { RecordFormOptions } from "#kit/form/useRecordForm.ts";
import { FormGate, hasFinishedLoading } from "#kit/person/form/FormGate.tsx";
import { useUsersSettings } from "../usersSettings.ts";
import { accessOf } from "./access.ts";
import { employeeCards } from "./cards.tsx";
import { EmployeeForm } from "./EmployeeForm.tsx";
import type { FormValues } from "./values.ts";

// `waitUntilReady` calls it before the form renders
export { ready } from "#kit/person/form/formExtensions.ts";

/** Cards that users cannot edit for themselves. */
const hiddenCards = ["password", "access", "candidate"];
const ownCards = employeeCards.filter(({ title = "" }) => !hiddenCards.includes(title));

export type OwnFormProps = {
  /** The user's own record with all its relations. */
  item: Employee | null;
  status: RequestStatus;
  load: () => void;
  records: NonNullable<RecordFormOptions<Employee, FormValues, FormValues>["records"]>;
  save: (body: Record<string, unknown>, baseVersion?: string) => Promise<unknown>;
  /** URL that opens when the form is closed. */
  url: string;
};

/** Edits the user's own record, as far as the permissions for the own profile allow it. */
export function OwnForm({ item, status, load, url, ...rest }: OwnFormProps) {
  const settings = useSettings();
  return (
    <FormGate mode="edit" {...{ item, status, url, load }} hasInitialValues={hasFinishedLoading(settings.data, settings.status)}>
      {(loadedItem) => <Form {...rest} item={loadedItem} status={status} url={url} />}
    </FormGate>
  );
}

function Form(props: Pick<OwnFormProps, "records" | "save" | "url" | "status"> & { item?: Employee | null }) {
  const { item } = props;
  const { id, permissions } = useAuth();
  const hasTags = isTrueString(useUsersSettings().tagsEnabled);
  const access = useMemo(
    () => accessOf({ id, permissions }, { section: "profile", mode: "edit", item, hasTags }),
    [id, permissions, item, hasTags],
  );
  // by default, closing the form would open the employee's page below `url`
  return <EmployeeForm {...props} mode="edit" access={access} cards={ownCards} hasPage={false} />;
}
