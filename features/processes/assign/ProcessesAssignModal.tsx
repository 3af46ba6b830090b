/*
 * Shows the form that assigns a template to an employee, where one of the two is given and the
 * other is picked. If the server supports "peopleLists", the form opens at once and the picker
 * gets filters that leave out earlier assignments. Otherwise the ids of these assignments are
 * loaded first and passed to the picker as `exclude`. After a successful assignment, the template
 * and the person are loaded again.
 */
import { formResolver } from "#kit/form/formResolver.ts";
import { useState } from "react";
import { useForm } from "react-hook-form";
import { nonEmpty, object, pipe, string } from "valibot";
import type { Id } from "#common/api.ts";
import { currentStatuses } from "#common/records/user.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { useServerSupports } from "#core/requests/capabilities.ts";
import { useCan } from "#core/session/useAuth.ts";
import { UsersSingleSelectField, useUserById } from "#features/users/public.ts";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { useDialogForm } from "#kit/modal/useDialogForm.ts";
import { ProcessesSingleSelectField } from "../pickers.tsx";
import { assignedProcesses, processes } from "../store.ts";
import { useAssignRequests } from "./requests.ts";

/** Either the template or the employee is set; the user selects the other. */
export type AssignProps = { processId?: Id; userId?: Id };

/** Assigns a template to an employee. Each employee can get a template only once, so earlier assignments are excluded from the options. */
export const ProcessesAssignModal = (props: AssignProps) =>
  useServerSupports("peopleLists") ? <AssignForm {...props} /> : <AssignFormWithExclusions {...props} />;

/** Loads the earlier assignments for servers that do not exclude them. */
function AssignFormWithExclusions(props: AssignProps) {
  const { processId, userId } = props;
  const { loadAssignedIds } = useAssignRequests();
  // Undefined means that the ids are loading, "failed" that the request returned none, and an
  // array that the form can open. An empty array is a valid result: it is truthy, so the form
  // appears without exclusions.
  const [excludedIds, setExcludedIds] = useState<Id[] | "failed">();
  async function load() {
    // Brings back the spinner on a retry or for another template or employee, so that the form is
    // not used with the ids of the previous one.
    setExcludedIds(undefined);
    setExcludedIds((await loadAssignedIds(props)) ?? "failed");
  }
  // Depends on the two ids rather than on `props`, which can be a new object on each render.
  useEffectOn(() => void load(), [processId, userId]);

  if (excludedIds === "failed") return <LoadErrorMessage retry={load} />;
  if (!excludedIds) return <Spinner className="mx-auto my-10" />;
  return <AssignForm {...props} exclude={excludedIds} />;
}

/**
 * The message is a translation key, for example
 * "processes:modals.assign.validation.user.required".
 */
const required = (name: string) => pipe(string(), nonEmpty(`processes:modals.assign.validation.${name}.required`));
const schema = object({ userId: required("user"), processId: required("process") });

function AssignForm({ processId, userId, exclude }: AssignProps & { exclude?: Id[] }) {
  // The side that is not given starts as an empty string, which the schema rejects until the user
  // picks something. The given id has no field on the screen, but it is submitted as part of the
  // default values.
  const methods = useForm({
    mode: "onChange",
    resolver: formResolver(schema),
    defaultValues: { userId: userId ?? "", processId: processId ?? "" },
  });
  const { create } = assignedProcesses.hooks.useOperations();
  const { load: loadTemplate } = processes.hooks.useOperations();
  const { load: loadPerson } = useUserById(userId);
  const canAssign = useCan()("processes.users.other.assign");
  // The two reloads are not awaited, so the dialog does not stay open for them.
  useDialogForm(methods, async (values) => {
    if (await create(values)) {
      void loadTemplate(values.processId);
      void loadPerson();
    }
    // closes the dialog even after an error, which is shown as a message on the page
    return true;
  });
  // Checks whether `exclude` exists, not whether it has entries, so an empty array also turns the
  // filters off. With only the template "a" given, the picker for people gets `withoutProcess:
  // "a"` and an undefined `notAssignedTo`.
  const filters = exclude ? {} : { withoutProcess: processId, notAssignedTo: userId };
  // The given side decides which picker appears: people for a template, templates for a person.
  // Without the permission there is neither.
  return (
    <FormWrapper methods={methods} className="px-5 pt-1 pb-5">
      {canAssign &&
        (processId ? (
          <UsersSingleSelectField name="userId" required exclude={exclude} filters={{ status: currentStatuses, ...filters }} />
        ) : (
          <ProcessesSingleSelectField name="processId" required exclude={exclude} filters={filters} />
        ))}
    </FormWrapper>
  );
}
