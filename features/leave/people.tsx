/*
 * Extends the pages of people with two sidebar cards, for balances and leave requests, and with a
 * command that changes a balance. All of them work on the person they are given and check for its
 * leave fields themselves, since not every person record contains them. The cards lead to the
 * pages with the full lists, and to the form for a new request.
 */
import { CalendarEditRegular } from "@fluentui/react-icons";
import { useNavigate } from "react-router";
import { requestReadKeys } from "#common/permissions/leave.ts";
import { translate } from "#core/i18n/translator.ts";
import { lazyNamed } from "#core/lazy.ts";
import { useCan } from "#core/session/useAuth.ts";
import { formButtons } from "#kit/modal/formButtons.ts";
import type { PersonCommandExtension } from "#kit/person/usePersonCommands.tsx";
import type { PersonCardExtension, Person } from "#kit/person/peopleExtensions.ts";
import { LeavePolicyAssignedInfoBox } from "./balances/LeavePolicyAssignedInfoBox.tsx";
import { LeaveRequestInfoBox } from "./balances/LeaveRequestInfoBox.tsx";

type PersonProps = { person: Person };

/**
 * The title is a translation key, not a text. The result goes into the navigation state in one
 * card and into props in the other.
 */
const backTo = ({ id }: Person) => ({ returnTo: `/users/${id}`, returnToTitle: "users:pages.info.goBackButtonTitleSingle" });

function Balances({ person }: PersonProps) {
  const navigate = useNavigate();
  const canRead = useCan()("users.information.leaves.accruals.other.read");
  // Only a missing or null list hides the card. An empty array is truthy, so an employee without
  // balances still gets the card.
  if (!canRead || !("leaveAccruals" in person) || !person.leaveAccruals) return null;
  return (
    <LeavePolicyAssignedInfoBox
      list={person.leaveAccruals}
      onRequestAdd={() => void navigate("/leave/new", { state: { ...backTo(person), itemId: person.id } })}
      onShowHistory={() => void navigate(`/users/${person.id}/accruals-history`)}
    />
  );
}

function Requests({ person }: PersonProps) {
  const navigate = useNavigate();
  const can = useCan();
  if (!can("users.information.leaves.requests.other.read") || !("leaveRequests" in person) || !person.leaveRequests) return null;
  // Seeing the list and opening a request are separate permissions: for links, one of
  // requestReadKeys is enough.
  return (
    <LeaveRequestInfoBox
      list={person.leaveRequests}
      // users who cannot open requests see them without links
      disable={!can({ required: requestReadKeys, compare: "some" })}
      onShowMore={() => void navigate(`/users/${person.id}/leave`)}
      {...backTo(person)}
    />
  );
}

export const cards: PersonCardExtension[] = [
  { name: "leaveBalances", after: { users: "groups" }, isInSidebar: true, render: (person) => <Balances person={person} /> },
  { name: "leaveRequests", after: { users: "files" }, isInSidebar: true, render: (person) => <Requests person={person} /> },
];

const ChangeModal = lazyNamed(() => import("./balances/change/LeaveAccrualChangeModal.tsx"), "LeaveAccrualChangeModal");

/**
 * Unlike the card, the command needs at least one balance, because there is nothing to change in
 * an empty list.
 */
export const commands: PersonCommandExtension[] = [
  {
    of: { users: true },
    text: "leave:modals.policyAccruals.title",
    icon: <CalendarEditRegular />,
    // only visible on an employee's page, since lists load people without their balances
    isVisible: (person, { can }) =>
      can("leaves.policies.write") && !person.readonly && "leaveAccruals" in person && !!person.leaveAccruals?.length,
    // Translating here and not when the module loads gives the dialog the language that is current
    // when it opens.
    run: ({ id }, { open }) =>
      open({
        title: translate("leave:modals.policyAccruals.title"),
        component: <ChangeModal userId={id} />,
        buttons: formButtons(translate("leave:modals.rescheduling.buttons.cancel"), translate("leave:modals.rescheduling.buttons.submit")),
      }),
  },
];
