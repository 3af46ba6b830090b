/*
 * Loads everything the assignment form needs before the form is mounted. The outer component
 * gathers the policy, the employee, the past days and the ids of the current balances, and shows a
 * spinner until they are there. The inner form can therefore compute its default values once from
 * complete data. On submit, the values become a request that also names the replaced balance, if
 * there is one, and success is reported through `onAssigned`.
 */
import { formResolver } from "#kit/form/formResolver.ts";
import { useState } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { useMountEffect } from "#core/hooks/useEffectOn.ts";
import { eventRecordId, useServerEvents } from "#core/live/useSse.ts";
import type { Employee } from "#core/records/employee.ts";
import { useUserById } from "#features/users/public.ts";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { useCurrentModal } from "#kit/modal/CurrentModal.tsx";
import { useDialogForm } from "#kit/modal/useDialogForm.ts";
import { useCompanyToday } from "#features/settings/public.ts";
import { leavePolicies, type LeavePolicyEntry } from "../../store.ts";
import { useBalances } from "../lists.ts";
import { useBalanceRequests } from "../requests.ts";
import { StartingBalanceFields } from "./StartingBalanceFields.tsx";
import { usePastDays, type PastDay } from "./usePastDays.ts";
import { startingBalanceOf, startingBalanceSchema, toBalanceRequest } from "./values.ts";

type AssignProps = { policyId: Id; userId: Id; onAssigned: () => void };

/** Assigns a policy to an employee. It can replace another policy of the same type, so the current balances are loaded first. */
export function LeavePolicyAssignModal({ policyId, userId, onAssigned }: AssignProps) {
  const policy = leavePolicies.hooks.useItemById(policyId);
  const user = useUserById(userId);
  const history = usePastDays(userId);
  const { loadBalances } = useBalanceRequests();
  const [balanceIds, setBalanceIds] = useState<Id[] | "failed">();
  // Clears the ids first, so that a retry replaces the error message with the spinner.
  async function load() {
    setBalanceIds(undefined);
    // The employee is loaded on each call, the policy only if the store doesn't hold it yet.
    const [found] = await Promise.all([loadBalances(userId), user.load(), policy.item ? undefined : policy.load()]);
    setBalanceIds(found?.result ?? "failed");
  }
  useMountEffect(() => void load());
  useServerEvents({
    "users:common.update"(event) {
      // If this reload fails, the ids from before stay in place and the open form isn't replaced
      // by an error.
      if (eventRecordId(event) === userId) void loadBalances(userId).then((found) => found && setBalanceIds(found.result));
    },
  });

  if (balanceIds === "failed") return <LoadErrorMessage retry={load} />;
  // the history only improves the default dates, so the form also works without it
  const isHistorySettled = history.status === "success" || history.status === "error";
  // An empty array is truthy, so an employee without balances gets the form, too.
  const isReady = balanceIds && policy.item && user.item && isHistorySettled;
  if (!isReady) return <Spinner className="mx-auto my-10" />;
  return <AssignForm policy={policy.item!} user={user.item!} balances={balanceIds} history={history.days} onAssigned={onAssigned} />;
}

type FormProps = Pick<AssignProps, "onAssigned"> & { policy: LeavePolicyEntry; user: Employee; balances: Id[]; history: PastDay[] };

function AssignForm({ policy, user, balances, history, onAssigned }: FormProps) {
  const { t } = useTranslation("leave");
  const { createAssign } = useBalanceRequests();
  const { update } = useCurrentModal();
  const today = useCompanyToday();
  const replacedBalance = useBalances(balances).find((balance) => balance.policy?.typeId === policy.typeId);
  const source = { policy, replacedBalance, hireDate: user.hireDate, history, today };
  // The form reads its default values on the first render only. Later changes of `source` reach
  // the texts and limits of the fields, but not the entered values.
  const methods = useForm({ resolver: formResolver(startingBalanceSchema), defaultValues: startingBalanceOf(source) });
  useDialogForm(methods, async (values) => {
    // `reschedulingType` is split off because it is sent only together with `oldAccrualId`.
    // Without a replaced balance, `replaced` is undefined and spreading it adds nothing.
    const { reschedulingType, ...start } = toBalanceRequest(values);
    const replaced = replacedBalance && { oldAccrualId: replacedBalance.id, reschedulingType };
    const created = await createAssign({ leavePolicyId: policy.id, userId: user.id, ...replaced, ...start });
    if (created) onAssigned();
    return !!created;
  });
  // The dialog was opened with the title for a plain assignment. Whether a balance is replaced is
  // known only after loading, so the title is corrected here.
  useMountEffect(() => {
    if (replacedBalance) update({ title: t("leave:modals.rescheduling.title") });
  });
  return (
    <FormWrapper methods={methods} className="px-5 pt-1 pb-5">
      <StartingBalanceFields {...source} name={user.name} />
    </FormWrapper>
  );
}
