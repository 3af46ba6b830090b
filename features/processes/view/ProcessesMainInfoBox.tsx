import { PeopleRegular, TextNumberListLtrRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { useUrlOfPerson } from "#features/users/public.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import type { ProcessEntry } from "../store.ts";
import { visibilityIcon } from "../Visibility.tsx";

const texts = "processes:components.mainInfoBox";

/** Shows the settings of a template and the employees who currently have it. */
export function ProcessesMainInfoBox({ item }: { item: ProcessEntry }) {
  const { t } = useTranslation("processes");
  const urlOf = useUrlOfPerson();
  const { id, strict, isHidden, assigned } = item;
  const withTooltip = (name: string) => ({ tooltip: t(`${texts}.iconTooltip.${name}`) });
  const back = { returnTo: `/processes/${id}`, returnToTitle: "processes:components.fieldView.list.goBackButtonTitle" };
  const people = (assigned ?? []).flatMap(({ status, user }) => (status === "started" && user?.name ? user : []));
  return (
    <InfoBox
      title={t(`${texts}.sectionTitle`)}
      listClassName="items-start"
      list={[
        {
          ...withTooltip("strict"),
          icon: <ActionIcon icon={TextNumberListLtrRegular} color={strict ? "red" : "lime"} />,
          text: t(`${texts}.content.strict.${strict}`),
          disableTruncate: true,
        },
        {
          ...withTooltip("isHidden"),
          icon: <ActionIcon {...visibilityIcon(isHidden)} />,
          text: t(`${texts}.content.isHidden.${isHidden}`),
          disableTruncate: true,
        },
        {
          ...withTooltip("users"),
          icon: PeopleRegular,
          text: !!assigned?.length && t(`${texts}.iconTooltip.users`),
          sublist: people.map((user) => ({
            id: user.id,
            text: user.name,
            to: urlOf(user),
            ...back,
          })),
        },
      ]}
    />
  );
}
