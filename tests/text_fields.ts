import { setTextFieldHost, type TextField, type TextFieldOptions } from "#engine/input/edit_box";

/** Stands in for the host's text field: a test types into the edit box that has the focus. */
export class FakeTextFields {
  private options: TextFieldOptions | null = null;
  private field: TextField | null = null;

  constructor() {
    setTextFieldHost({
      open: (options) => {
        this.options = options;
        this.field = {
          text: options.text,
          place: () => {},
          close: () => {
            this.options = null;
          },
        };
        return this.field;
      },
    });
  }

  get open(): boolean {
    return this.options !== null;
  }

  /** The text as the field shows it. */
  get text(): string {
    return this.field?.text ?? "";
  }

  /** An input method shows what it is still composing. */
  compose(text: string): void {
    this.field!.text = text;
  }

  /** Replaces the text by typing. */
  type(text: string): void {
    if (!this.options || !this.field) throw new Error("No edit box has the focus: tap one first");
    this.field.text = text;
    this.options.onChange(text);
  }

  pressReturn(): void {
    const { options } = this;
    options?.onReturn();
    // Another box may have the focus by now, or the same one again.
    if (this.options === options) this.leave();
  }

  /** The player touches something else. */
  leave(): void {
    const { options } = this;
    this.options = null;
    options?.onEnd();
  }
}
