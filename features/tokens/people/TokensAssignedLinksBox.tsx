/*
 * Shows a person's links as rows of a box, each with an icon, the name of the record, the creation
 * date and a button that copies the URL. Opening the record and copying its link are decided
 * separately for each row. Unless the full list is shown, the number of links is limited and a
 * button offers the rest.
 */
import Button from "@mui/material/Button";
import { useTranslation } from "react-i18next";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { useCan } from "#core/session/useAuth.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { CopyLinkButton } from "#kit/feedback/CopyLinkButton.tsx";
import { DateCell } from "#kit/list/DateCell.tsx";
import { linkTypeOf, linkedRecordOf, type AssignedLink, type Links } from "../links/linkTypes.ts";
import { useCopiedMessage } from "../links/useCopyLink.ts";
import { useLinkUrl } from "../links/useLinkUrl.ts";
import { LinkIcon } from "./LinkIcon.tsx";

const texts = "tokens:components.assignedLinksBox";

type TokensAssignedLinksBoxProps = {
  tokens: AssignedLink[] | null | undefined;
  title?: string;
  status?: RequestStatus;
  fullList?: boolean;
  /** Maximum number of links, unless the full list is shown. Links that open no survey or test count, although they are hidden. */
  hiddenSize?: number;
  returnTo?: string;
  returnToTitle?: string;
  onShowMore?: () => void;
};

/** Lists the surveys and tests that a person was assigned and has not answered yet, with their links. */
export function TokensAssignedLinksBox(props: TokensAssignedLinksBoxProps) {
  const { tokens, title, status, fullList = false, hiddenSize = 5, returnTo, returnToTitle, onShowMore } = props;
  const { t } = useTranslation("tokens");
  const can = useCan();
  const { timezone } = useTimezone();
  // Takes the links in the given order, so the caller has to put the most important ones first. Of
  // seven links, the first five are taken by default. Null or undefined tokens give an empty list.
  const shown = (fullList ? tokens : tokens?.slice(0, hiddenSize)) ?? [];
  return (
    <InfoBox
      title={title ?? t(`${texts}.title`)}
      status={status}
      listClassName="grid-cols-1"
      list={shown.map((link) => {
        const of = linkTypeOf(link);
        const opened = linkedRecordOf(link);
        // The row leads to the record only if the user may read that type of record. Copying
        // requires just a known type and a token, so users without that permission can still share
        // the link. `returnTo` and `returnToTitle` are set only together with a target.
        return {
          id: link.id,
          icon: <LinkIcon link={link} />,
          text: opened?.name,
          subtext: <DateCell value={link.createdAt} timezone={timezone} />,
          ...(of && opened && can(of.permissions.read) && { to: `${of.url}/${opened.id}`, returnTo, returnToTitle }),
          actions: of && link.token ? [<CopyButton key="copy" of={of} link={link} />] : undefined,
        };
      })}
      footer={
        !fullList && (
          <Button variant="outlined" fullWidth onClick={onShowMore}>
            {t(`${texts}.button.showFullList`)}
          </Button>
        )
      }
    />
  );
}

/**
 * A component of its own because it calls hooks, which must not run in the loop over a changing
 * number of links.
 */
function CopyButton({ of, link }: { of: Links; link: AssignedLink }) {
  const { t } = useTranslation("tokens");
  return <CopyLinkButton link={useLinkUrl()(of, link)} tooltip={t(`${texts}.tooltip.copyLink`)} onCopy={useCopiedMessage(of)} />;
}
