import CardActionArea, { type CardActionAreaProps } from "@mui/material/CardActionArea";

type OptionalCardActionAreaProps = CardActionAreaProps & { disabledActionArea?: boolean };

/** Makes all of a card's content one thing to press, or leaves it as it is. */
export function OptionalCardActionArea({ disabledActionArea = false, children, ...props }: OptionalCardActionAreaProps) {
  if (disabledActionArea) return children;
  return (
    // a card holds headings and lists, which no button may
    <CardActionArea component="div" {...props}>
      {children}
    </CardActionArea>
  );
}
