import { ArrowLeftRegular, HomeRegular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { useNavigate } from "react-router";
import { historyIndex } from "#core/navigation/navigationChain.ts";

/** Hexagon pattern with an illustration, extending around the message. */
export const ErrorPicture = ({ name, alt, className = "" }: { name: string; alt: string; className?: string }) => (
  <img
    src={`/img/${name}.svg`}
    alt={alt}
    className={`absolute top-1/2 left-1/2 w-[496px] max-w-none -translate-1/2 sm:w-[640px] ${className}`}
  />
);

/** Large status code, whose zero is a hexagon of the background. */
export function ErrorNumber({ code, alt }: { code: 403 | 404 | 500; alt: string }) {
  const [first, , last] = String(code);
  return (
    <div className="isolate flex items-center justify-center gap-2.5 text-[104px]/[88px] font-bold text-ink sm:text-[136px]/[112px]">
      {first}
      <span className="relative ml-1 w-[74px] sm:w-24">
        <ErrorPicture name={String(code)} alt={alt} className="-z-10 mask-b-from-68% mask-b-to-76%" />
        <svg viewBox="0 0 96 108" aria-hidden className="relative fill-canvas stroke-accent-mark" strokeWidth="22" strokeLinejoin="round">
          <path d="M40.2 13.5Q48 9 55.8 13.5L79.2 27Q87 31.5 87 40.5V67.5Q87 76.5 79.2 81L55.8 94.5Q48 99 40.2 94.5L16.8 81Q9 76.5 9 67.5V40.5Q9 31.5 16.8 27Z" />
        </svg>
      </span>
      {last}
    </div>
  );
}

/** Buttons to go back, if possible, and to the start page. */
export function ErrorActions({ back, home }: { back?: string; home: string }) {
  const navigate = useNavigate();
  const hasClientHistory = !!historyIndex();
  // A tab with up to two pages was opened by a link from elsewhere, so going back would leave the client.
  const wouldLeaveClient = !hasClientHistory && history.length <= 2;
  const goBack = () => void (wouldLeaveClient ? navigate("/") : navigate(-1));
  return (
    <>
      {back && (hasClientHistory || document.referrer) && (
        <Button variant="outlined" size="large" startIcon={<ArrowLeftRegular />} onClick={goBack}>
          {back}
        </Button>
      )}
      <Button variant="contained" size="large" startIcon={<HomeRegular />} onClick={() => void navigate("/")}>
        {home}
      </Button>
    </>
  );
}
