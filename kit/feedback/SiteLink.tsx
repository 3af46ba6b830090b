import { LinkRegular } from "@fluentui/react-icons";
import { ClampedTooltip } from "./ClampedTooltip.tsx";

/** Opens a stored address in a new tab. What a browser could run instead of opening it gets no link. */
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
