import InputAdornment from "@mui/material/InputAdornment";
import MenuItem from "@mui/material/MenuItem";
import TextField from "@mui/material/TextField";
import { useForkRef } from "@mui/material/utils";
import { useTranslation } from "react-i18next";
import { paletteColorOptions } from "#core/constants/options.ts";
import type { TextInputProps } from "./InputTextField.tsx";
import { selectMenu } from "./selectMenu.ts";
import { useField } from "./useField.ts";

type ColorSelectFieldProps = TextInputProps & { withoutNoColor?: boolean };

const { no_color: noColor, ...colors } = paletteColorOptions;
const texts = "core:components.colorSelectField.color";

/** A record's colour as a dot; without one it is an empty ring. */
export const ColorSwatch = ({ color }: { color: string }) => (
  <span
    aria-hidden
    className="size-3.5 flex-none rounded-full"
    style={color in colors ? { background: `var(--${color}-mark)` } : { boxShadow: "inset 0 0 0 1px var(--control)" }}
  />
);

export function ColorSelectField(props: ColorSelectFieldProps) {
  const { t } = useTranslation("core");
  const { name, required, markDirty, withoutNoColor = false, onChange, InputProps, inputRef, ...rest } = props;
  const { field, scrollRef, isInvalid, isChanged, message, change } = useField({ ...props, required: false });
  const ref = useForkRef<HTMLInputElement>(field.ref, inputRef);
  const options = withoutNoColor ? Object.values(colors) : [noColor, ...Object.values(colors)];
  const { value } = field;
  const swatch = value && (
    <InputAdornment position="start">
      <ColorSwatch color={value} />
    </InputAdornment>
  );
  return (
    <TextField
      {...rest}
      select
      ref={scrollRef}
      id={name}
      className={`${rest.className ?? ""} ${isChanged ? "is-changed" : ""}`}
      required={required}
      error={isInvalid}
      helperText={message}
      value={options.some(({ id }) => id === value) ? value : ""}
      onBlur={field.onBlur}
      onChange={({ target }) => change(target.value, onChange)}
      inputRef={ref}
      slotProps={{
        ...rest.slotProps,
        input: { startAdornment: swatch, ...InputProps },
        select: {
          readOnly: InputProps?.readOnly,
          displayEmpty: true,
          renderValue: () => t(`${texts}.${value in paletteColorOptions ? value : noColor.id}`),
          MenuProps: selectMenu(),
        },
      }}
    >
      {options.map(({ id }) => (
        <MenuItem key={id} value={id} className="gap-2.5">
          <ColorSwatch color={id} />
          {t(`${texts}.${id}`)}
        </MenuItem>
      ))}
    </TextField>
  );
}
