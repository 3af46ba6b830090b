import { CalendarEditRegular } from "@fluentui/react-icons";
import { useNavigate } from "react-router";
import { opensRequests } from "#common/permissions/leave.ts";
import { translate } from "#core/i18n/translator.ts";
import { lazyNamed } from "#core/lazy.ts";
import { useCan } from "#core/session/useAuth.ts";
import { formButtons } from "#kit/modal/formButtons.ts";
import type { PersonCommandPart } from "#kit/person/usePersonCommands.tsx";
import type { PersonCardPart, Person } from "#kit/person/peopleParts.ts";
import { LeavePolicyAssignedInfoBox } from "./balances/LeavePolicyAssignedInfoBox.tsx";
import { LeaveRequestInfoBox } from "./balances/LeaveRequestInfoBox.tsx";

type Of = { person: Person };

const backTo = ({ id }: Person) => ({ returnTo: `/users/${id}`, returnToTitle: "users:pages.info.goBackButtonTitleSingle" });

function Balances({ person }: Of) {
  const navigate = useNavigate();
  const canRead = useCan()("users.information.leaves.accruals.other.read");
  if (!canRead || !("leaveAccruals" in person) || !person.leaveAccruals) return null;
  return (
    <LeavePolicyAssignedInfoBox
      list={person.leaveAccruals}
      onRequestAdd={() => void navigate("/leave/new", { state: { ...backTo(person), itemId: person.id } })}
      onShowHistory={() => void navigate(`/users/${person.id}/accruals-history`)}
    />
  );
}

function Requests({ person }: Of) {
  const navigate = useNavigate();
  const can = useCan();
  if (!can("users.information.leaves.requests.other.read") || !("leaveRequests" in person) || !person.leaveRequests) return null;
  return (
    <LeaveRequestInfoBox
      list={person.leaveRequests}
      disable={!can({ required: opensRequests, compare: "some" })}
      onShowMore={() => void navigate(`/users/${person.id}/leave`)}
      {...backTo(person)}
    />
  );
}

export const cards: PersonCardPart[] = [
  { name: "leaveBalances", after: { users: "groups" }, isBeside: true, draw: (person) => <Balances person={person} /> },
  { name: "leaveRequests", after: { users: "files" }, isBeside: true, draw: (person) => <Requests person={person} /> },
];

const ChangeModal = lazyNamed(() => import("./balances/change/LeaveAccrualChangeModal.tsx"), "LeaveAccrualChangeModal");

export const commands: PersonCommandPart[] = [
  {
    of: { users: true },
    text: "leave:modals.policyAccruals.title",
    icon: <CalendarEditRegular />,
    // lists do not load balances
    shows: (person, { can }) =>
      can("leaves.policies.write") && !person.readonly && "leaveAccruals" in person && !!person.leaveAccruals?.length,
    run: ({ id }, { open }) =>
      open({
        title: translate("leave:modals.policyAccruals.title"),
        component: <ChangeModal userId={id} />,
        buttons: formButtons(translate("leave:modals.rescheduling.buttons.cancel"), translate("leave:modals.rescheduling.buttons.submit")),
      }),
  },
];
