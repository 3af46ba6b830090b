/*
 * Turns the leaders chosen by `shownLeaders` into rows with a picture, a name and the kind of
 * leadership. Each row links to the leader's profile if both the viewer's permission and the
 * leader's record allow it.
 */
import Button from "@mui/material/Button";
import { useTranslation } from "react-i18next";
import { useCan } from "#core/session/useAuth.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { shownLeaders } from "./leaders.ts";
import type { UserBoxProps } from "./types.ts";

type LeadersInfoBoxProps = UserBoxProps & {
  /** Opens the page with all leaders. */
  onShowMore?: () => void;
  /**
   * Passed on to every row together with the title, including rows without a link.
   */
  returnTo?: string;
  returnToTitle?: string;
};

/**
 * Also the prefix for the kinds of leadership: each `relation` needs a key under `supervisor`. The
 * unit name follows after a colon, or is dropped together with the colon if empty.
 */
const texts = "users:components.leadersInfoBox";

/** Shows the current leaders of an employee. */
export function LeadersInfoBox({ item, status, onShowMore, returnTo, returnToTitle }: LeadersInfoBoxProps) {
  const { t } = useTranslation("users");
  // Checked once for the viewer, while `readonly` is checked for each leader.
  const canOpenPeople = useCan()("users.information.general.other.read");
  return (
    <InfoBox
      title={t(`${texts}.title`)}
      status={status}
      listClassName="grid-cols-1"
      list={shownLeaders(item).map(({ relation, user, unitName }) => ({
        icon: <InitialsAvatar text={user.name} fileId={user.avatar} />,
        text: user.name,
        subtext: [t(`${texts}.supervisor.${relation}`), unitName].filter(Boolean).join(": "),
        // people who are `readonly` are known by name only, so their page cannot be opened
        to: canOpenPeople && !user.readonly ? `/users/${user.id}` : undefined,
        returnTo,
        returnToTitle,
      }))}
      footer={
        onShowMore && (
          <Button fullWidth variant="outlined" onClick={onShowMore}>
            {t(`${texts}.buttons.showFullList`)}
          </Button>
        )
      }
    />
  );
}
