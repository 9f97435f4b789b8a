import { Button, type ButtonProps } from './Button';

export function TextButton(props: Omit<ButtonProps, 'mode'>) {
  return <Button hitSlop={6} {...props} mode="text" />;
}
