import { Component, type ReactNode } from "react";

type PlainOnFailureProps = {
  /** Rendered text. A change retries rendering. */
  text: string;
  plain: ReactNode;
  children: ReactNode;
};
type BoundaryState = { text?: string; hasFailed: boolean };

/** Error boundary that shows the plain text if rendering fails. */
export class PlainOnFailure extends Component<PlainOnFailureProps, BoundaryState> {
  override state: BoundaryState = { hasFailed: false };

  static getDerivedStateFromError = (): Partial<BoundaryState> => ({ hasFailed: true });
  static getDerivedStateFromProps = ({ text }: PlainOnFailureProps, state: BoundaryState): BoundaryState | null =>
    text === state.text ? null : { text, hasFailed: false };

  override render() {
    return this.state.hasFailed ? this.props.plain : this.props.children;
  }
}
