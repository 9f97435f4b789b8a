export interface PickedImage {
  uri: string;
  width: number;
  height: number;
}

export interface PhotoSourceOption {
  label: string;
  onPress: () => void;
}

export interface PhotoSourceOptionsModalProps {
  isVisible: boolean;
  modalVisibilityChangeCallback: (isVisible: boolean) => void;
  imageSelectionCallback: (image: PickedImage) => void;
  extraSourceOptions?: PhotoSourceOption[];
}

/** Asks where a photo shall come from, and gets it. */
export function PhotoSourceOptionsModal(_props: PhotoSourceOptionsModalProps) {
  return null;
}
