import { StyleSheet, View } from 'react-native';

import { DefaultError, PageLoadErrorState } from '#/design/feedback/DefaultError';
import { DefaultLoading, FullScreenLoadingIndicator } from '#/design/feedback/LoadingPage';
import { ProgressBar } from '#/design/ProgressBar';
import { displayToastAsync } from '#/design/toast/toastService';

import { Samples } from './Samples';

const retry = () => void displayToastAsync('Tried again');

/** States that fill their page stand in a box of their own. */
export function StateSamples() {
  return (
    <Samples
      title="Loading and errors"
      samples={{
        DefaultLoading: (
          <View style={styles.box}>
            <DefaultLoading />
          </View>
        ),
        FullScreenLoadingIndicator: (
          <View style={styles.box}>
            <FullScreenLoadingIndicator />
          </View>
        ),
        DefaultError: (
          <View style={styles.box}>
            <DefaultError retry={retry} />
          </View>
        ),
        PageLoadErrorState: (
          <View style={styles.box}>
            <PageLoadErrorState retry={retry} />
          </View>
        ),
        ProgressBar: [0, 0.4, 1].map((progress) => <ProgressBar key={progress} type="determinate" progress={progress} />),
      }}
    />
  );
}

const styles = StyleSheet.create({ box: { height: 180 } });
