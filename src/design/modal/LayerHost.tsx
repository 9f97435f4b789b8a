import { Fragment, useEffect, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { createWatched, useOnce, useWatched } from '#/base/watched';
import { pressLocalBackKey } from '#/platform/backKey/local';

import { BackKey } from '../page/BackKey';
import { InFront, useIsInFront } from './InFront';
import { LayersContext, type Layer } from './layers';

/** Draws its children, over them what floats there, and on top what has opened, the last one highest. */
export function LayerHost({ children }: { children: ReactNode }) {
  const watched = useOnce(() => createWatched<readonly Layer[]>([]));
  return (
    <LayersContext value={watched}>
      <DrawnLayers layers={useWatched(watched)}>{children}</DrawnLayers>
    </LayersContext>
  );
}

function DrawnLayers({ layers, children }: { layers: readonly Layer[]; children: ReactNode }) {
  const highest = layers.filter(({ kind }) => kind === 'open').at(-1);
  return (
    <>
      <InFront isInFront={!highest} style={styles.ground}>
        {/* Shadows stay below what floats. */}
        <View collapsable={false} style={styles.ground}>
          {children}
        </View>
        {layers
          .filter(({ kind }) => kind === 'floating')
          .map(({ id, content }) => (
            <Fragment key={id}>{content}</Fragment>
          ))}
      </InFront>
      {layers
        .filter(({ kind }) => kind !== 'floating')
        .map((layer) => (
          <OpenLayer key={layer.id} {...layer} isInFront={layer === highest} />
        ))}
    </>
  );
}

function OpenLayer({ id, kind, content, onBackKey, isInFront }: Layer & { isInFront: boolean }) {
  const isOpen = kind === 'open';

  function answerBackKey() {
    onBackKey?.();
    return true;
  }

  return (
    <InFront id={id} isInFront={isInFront} pointerEvents={isOpen ? 'auto' : 'none'} style={StyleSheet.absoluteFill}>
      {/* The newest is asked first, and so this one last: the page below never hears of the press. */}
      {isOpen ? <BackKey answer={() => true} /> : null}
      {content}
      {isOpen && onBackKey ? <BackKey answer={answerBackKey} /> : null}
      <EscapeKey layerId={id} />
    </InFront>
  );
}

/** In browsers, Escape does what the back key does, wherever the focus is in this layer, or nowhere. */
function EscapeKey({ layerId }: { layerId: string }) {
  const isInFront = useIsInFront();
  useEffect(() => {
    if (!isInFront || typeof document === 'undefined') return undefined;
    function answer({ key, target }: KeyboardEvent) {
      const isMeant = target === document.body || (target instanceof Node && document.getElementById(layerId)?.contains(target));
      if (key === 'Escape' && isMeant) pressLocalBackKey();
    }
    document.addEventListener('keydown', answer);
    return () => document.removeEventListener('keydown', answer);
  }, [isInFront, layerId]);
  return null;
}

const styles = StyleSheet.create({ ground: { flex: 1 } });
