import Button from "@mui/material/Button";
import { useTranslation } from "react-i18next";
import type { RequestStatus } from "#core/requests/errors.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { SiteLink } from "#kit/feedback/SiteLink.tsx";

/** A publication of a vacancy. */
export type Publication = { id: string; createdAt: string; link: string | null; platform?: { name: string } | null };

type PlatformsSimpleListBoxProps = {
  platforms: Publication[];
  status?: RequestStatus;
  className?: string;
  /** Opens the list of all publications. */
  onShowMore?: () => void;
  fullList?: boolean;
  /** Number of publications shown while the list is collapsed. */
  hiddenSize?: number;
};

const texts = "platforms:components.simpleListBox";

/** Lists the first publications of a vacancy, or all of them if `fullList` is set. They are sorted from newest to oldest. */
export function PlatformsSimpleListBox(props: PlatformsSimpleListBoxProps) {
  const { platforms, status, className, onShowMore, fullList = false, hiddenSize = 5 } = props;
  const { t } = useTranslation("platforms");
  const shown = fullList ? platforms : platforms.slice(0, hiddenSize);
  return (
    <InfoBox
      title={t(`${texts}.title`)}
      status={status}
      wrapperCardBoxProps={{ className }}
      list={shown
        .toSorted((a, b) => b.createdAt.localeCompare(a.createdAt))
        .map(({ id, platform, link }) => ({
          text: platform?.name,
          actions: [<SiteLink key={id} url={link} title={t(`${texts}.publicLink`)} />],
        }))}
      footer={
        !fullList && (
          <Button variant="outlined" fullWidth onClick={onShowMore}>
            {t(`${texts}.buttons.showFullList`)}
          </Button>
        )
      }
    />
  );
}
