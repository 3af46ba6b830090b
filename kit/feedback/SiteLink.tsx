import { LinkRegular } from "@fluentui/react-icons";
import { ClampedTooltip } from "./ClampedTooltip.tsx";

/** Link to a stored URL in a new tab. URLs that would run scripts are not linked. */
export const SiteLink = ({ url, title = url }: { url?: string | null; title?: string | null }) =>
  url && /^https?:\/\//.test(url) ? (
    <ClampedTooltip title={title}>
      <a
        href={url}
        target="_blank"
        rel="noopener noreferrer"
        className="relative flex rounded-sm text-muted after:absolute after:-inset-2 hover:text-accent-ink max-sm:after:-inset-3"
      >
        <LinkRegular fontSize={16} />
      </a>
    </ClampedTooltip>
  ) : null;
