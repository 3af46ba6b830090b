import CardActionArea, { type CardActionAreaProps } from "@mui/material/CardActionArea";

type OptionalCardActionAreaProps = CardActionAreaProps & { disabledActionArea?: boolean };

/** Makes the content of a card clickable, unless disabled. */
export function OptionalCardActionArea({ disabledActionArea = false, children, ...props }: OptionalCardActionAreaProps) {
  if (disabledActionArea) return children;
  return (
    // A div, because buttons must not contain headings and lists.
    <CardActionArea component="div" {...props}>
      {children}
    </CardActionArea>
  );
}
