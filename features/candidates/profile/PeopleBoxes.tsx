/*
 * Provides two boxes that list employees related to a candidate: the one the candidate became and
 * the recruiters. Both get their link properties from useEmployeeLink, so the permission check is
 * in one place. Names and avatars come from the candidate record and appear at once, while the
 * recruiters' positions are requested separately and matched by id.
 */
import { useTranslation } from "react-i18next";
import { user } from "#common/records/user.ts";
import { declareList } from "#core/entity/lists.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { useCan } from "#core/session/useAuth.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import type { CandidateEntry } from "../store.ts";

type BoxProps = { item: CandidateEntry; status?: RequestStatus };

/** Returns a function that creates the properties of a link to an employee's page. They are empty if the user cannot open the page. */
function useEmployeeLink({ id }: CandidateEntry) {
  const canOpen = useCan()("users.information.general.other.read");
  // Sent along with the link so that the employee's page can lead back to this candidate.
  const returnLink = { returnTo: `/candidates/${id}`, returnToTitle: "candidates:pages.history.goBackButtonTitle" };
  // The result is spread into a list row, so an empty object leaves the row without a link.
  return (employeeId: string) => (canOpen ? { to: `/users/${employeeId}`, ...returnLink } : {});
}

/** Shows the employee that the candidate has become. */
export function AssociatedUserBox({ item, status }: BoxProps) {
  const { t } = useTranslation("candidates");
  const linkTo = useEmployeeLink(item);
  const employee = item.associatedUser;
  if (!employee) return null;
  return (
    <InfoBox
      title={t("candidates:components.candidateAssociatedUserBox.title")}
      status={status}
      listClassName="grid-cols-1"
      list={[{ icon: <InitialsAvatar text={item.name} fileId={employee.avatar} />, text: employee.name, ...linkTo(employee.id) }]}
    />
  );
}

const useRecruiters = declareList({
  key: "candidates.recruiters",
  path: "/users/common",
  record: user,
  relations: ["position"],
  paged: true,
});

/** Shows the candidate's recruiters with their positions. */
export function RecruitersBox({ item, status }: BoxProps) {
  const { t } = useTranslation("candidates");
  const linkTo = useEmployeeLink(item);
  const records = useRecruiters({ list: item.id });
  // Skips entries that have no user.
  const people = (item.usersCandidates ?? []).flatMap(({ user: person }) => (person ? [person] : []));
  // reserves the line while the positions are loading
  const placeholder = records.status === "success" || records.status === "error" ? undefined : "\u00a0";
  // The array is new on each render, but the joined string compares by value. The effect therefore
  // runs again only when the ids or their order change.
  const ids = people.map(({ id }) => id).join();
  // The filter and the page size must be set before loading. The page size equals the number of
  // recruiters, so 3 recruiters fit on one page of 3. Without recruiters nothing is requested.
  useEffectOn(() => {
    if (!ids) return;
    records.updateFilters({ ids: ids.split(",") });
    records.changeRowsPerPage(people.length);
    void records.load();
  }, [ids]);
  return (
    <InfoBox
      title={t("candidates:components.recruiters.title")}
      status={status}
      listClassName="grid-cols-1"
      list={people.map(({ id, name, avatar }) => ({
        icon: <InitialsAvatar text={name} fileId={avatar} />,
        text: name,
        subtext: records.list.find((person) => person.id === id)?.position?.name ?? placeholder,
        ...linkTo(id),
      }))}
    />
  );
}
