export { ukUA as locale } from "@mui/material/locale";
