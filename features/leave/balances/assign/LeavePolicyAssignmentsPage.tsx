/*
 * Shows the assignments of one policy as a searchable list in pages, with a button to add people
 * and a menu to remove an assignment. The rows come from `useBalancesOfPolicy`, and its `load`
 * does every refresh here: after an assignment, after a deletion, from the reload action and when
 * the server reports a change of this policy. The policy's own record supplies the name for the
 * texts and the people to leave out of the selection.
 */
import { Add20Regular, DeleteRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import type { Id } from "#common/api.ts";
import { currentStatuses } from "#common/records/user.ts";
import { eventRecordId, useServerEvents } from "#core/live/useSse.ts";
import { serverSupports } from "#core/requests/capabilities.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { UsersSelectButton, useUrlOfPerson } from "#features/users/public.ts";
import { ListFrame } from "#kit/list/ListFrame.tsx";
import { Paging } from "#kit/list/ListPage.tsx";
import { listTools } from "#kit/list/listTools.tsx";
import { SortableList } from "#kit/list/SortableList.tsx";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { formButtons } from "#kit/modal/formButtons.ts";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { GoBackButton } from "#kit/page/GoBackButton.tsx";
import { leavePolicies } from "../../store.ts";
import { useBalanceRequests } from "../requests.ts";
import { LeavePolicyAssignModal } from "./LeavePolicyAssignModal.tsx";
import { useBalancesOfPolicy } from "./useBalancesOfPolicy.ts";

const texts = "leave:pages.policyAssignments";

/** Lists the employees with a policy, and assigns the policy to further ones. */
export function LeavePolicyAssignmentsPage() {
  const { t } = useTranslation("leave");
  const { policyId = "" } = useParams();
  // The item can be undefined, so the name falls back to an empty text and `exclude` to undefined.
  const { item: policy } = leavePolicies.hooks.useItem();
  const { deleteAssign } = useBalanceRequests();
  // Only decides whether a row can be opened. The address itself is built from the `userId` of the
  // row.
  const urlOfPerson = useUrlOfPerson();
  const records = useBalancesOfPolicy(policyId);
  // Both belong to the source that supplies the rows, so the list shows the state of the request
  // it depends on.
  const { status, load } = records;
  useServerEvents({
    "leave:policy.update"(event) {
      // Updates of other policies don't affect these rows and are skipped.
      if (eventRecordId(event) === policyId) void load();
    },
  });
  const { open } = useModalManager();
  // Runs when a person is selected. The modal finds out by itself whether the policy replaces
  // another one; this page only passes the ids and refreshes the list afterwards.
  const assign = (userId: Id) =>
    open({
      title: t("leave:modals.policyAssign.title"),
      component: <LeavePolicyAssignModal policyId={policyId} userId={userId} onAssigned={load} />,
      buttons: formButtons(t("leave:modals.policyAssign.buttons.cancel"), t("leave:modals.policyAssign.buttons.submit")),
    });

  // The `withoutLeavePolicy` filter is added only if the server supports it; otherwise the spread
  // of `false` adds nothing. `exclude` leaves out the people in the policy's `accruals` in both
  // cases. A row without a user name gets a replacement text as its `name`, which the question
  // before a deletion uses as well.
  return (
    <ListFrame
      title={t(`${texts}.pageTitle`)}
      subtitle={<GoBackButton text={t(`${texts}.goBack`, { name: policy?.name ?? "" })} />}
      count={records.total}
      records={records}
      searchPlaceholder={t(`${texts}.search`)}
      bottom={<Paging records={records} />}
      maxWidth="2lg"
      tools={() => (
        <div className="flex items-center gap-2">
          <ActionsMenu items={listTools({ list: { load, status }, reload: t(`${texts}.tooltip.reloadList`) })} color="white" />
          <UsersSelectButton
            autoload={false}
            filters={{ status: currentStatuses, ...(serverSupports("peopleLists") && { withoutLeavePolicy: policyId }) }}
            exclude={policy?.accruals?.flatMap(({ user }) => user?.id ?? [])}
            tooltip={t(`${texts}.tooltip.addUser`)}
            onSelect={assign}
            buttonProps={{ variant: "contained", "aria-label": t(`${texts}.tooltip.addUser`), className: "min-w-0 px-2" }}
          >
            <Add20Regular />
          </UsersSelectButton>
        </div>
      )}
    >
      <SortableList
        list={records.list.map((assignment) => ({ ...assignment, name: assignment.user?.name || t(`${texts}.userDeleted`) }))}
        status={status}
        isFiltered={!!records.search}
        onReload={load}
        icon={({ user }) => <InitialsAvatar text={user?.name} fileId={user?.avatar} />}
        canClick={false}
        onCanClick={({ user }) => !!urlOfPerson(user)}
        itemUrl={({ userId }) => `/users/${userId}`}
        returnTo={`/leave/policies/${policyId}/assignments`}
        returnToTitle={`${texts}.goBack`}
        // fills the policy's name into `returnToTitle`
        otherState={() => ({ optionsTitle: { name: policy?.name } })}
        itemEndElement={(assignment) => (
          <ActionsMenu
            id={assignment.id}
            items={[
              {
                type: "action",
                text: t(`${texts}.actionMenuItem.delete`),
                icon: <DeleteRegular />,
                color: "error",
                isDelete: true,
                title: t(`${texts}.confirmDelete`, { name: assignment.name }),
                action: async () => {
                  await deleteAssign(assignment.id);
                  // Waits for the deletion, because a list requested earlier could still contain
                  // the removed row.
                  await load();
                },
              },
            ]}
          />
        )}
      />
    </ListFrame>
  );
}
